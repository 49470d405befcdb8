import type { Component } from './component';
import type { Node } from './node';

/**
 * Activates a subtree in steps and in tree order: all nodes preload, then all load, then all are enabled. With `only`, activates just that
 * component of a running node.
 */
export function activate(node: Node, only?: Component): void {
  const woken: Component[] = [];
  if (only) woken.push(only);
  else wake(node, woken);
  for (const c of woken) c.beforeLoad();
  for (const c of woken) c.load();
  for (const c of woken) c.refresh();
}

function wake(node: Node, woken: Component[]): void {
  if (node.activeInHierarchy) return;
  node.unfold();
  node.activeInHierarchy = true;
  for (const c of node.components) woken.push(c);
  for (const child of node.children) if (child.active) wake(child, woken);
}

export function deactivate(node: Node): void {
  if (!node.activeInHierarchy) return;
  node.activeInHierarchy = false;
  for (const c of [...node.components]) c.refresh();
  for (const child of [...node.children]) deactivate(child);
}
