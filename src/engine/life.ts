import type { Component } from './component';
import type { Node } from './node';

/**
 * Activates a subtree in steps and in tree order: all nodes preload, then all load, then all are enabled. With `only`, activates just that
 * component of a running node.
 */
export function activate(node: Node, only?: Component): void {
  const collected: Component[] = [];
  if (only) collected.push(only);
  else collectComponents(node, collected);
  for (const c of collected) c.beforeLoad();
  for (const c of collected) c.load();
  for (const c of collected) c.refresh();
}

function collectComponents(node: Node, collected: Component[]): void {
  if (node.activeInHierarchy) return;
  node.unfold();
  node.activeInHierarchy = true;
  for (const c of node.components) collected.push(c);
  for (const child of node.children) if (child.active) collectComponents(child, collected);
}

export function deactivate(node: Node): void {
  if (!node.activeInHierarchy) return;
  node.activeInHierarchy = false;
  for (const c of [...node.components]) c.refresh();
  for (const child of [...node.children]) deactivate(child);
}
