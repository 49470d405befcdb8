/** Where the lines of a list begin and end. The sizes of lines that were never shown are guesses. */
export class LineSizes {
  gap = 0;
  padStart = 0;
  padEnd = 0;
  private sizes: number[] = [];
  private readonly starts: number[] = [];
  /** The number of lines whose starts are worked out. */
  private knownStarts = 0;

  get count(): number {
    return this.sizes.length;
  }
  get total(): number {
    return this.count ? this.endOf(this.count - 1) + this.padEnd : this.padStart + this.padEnd;
  }
  clear(): void {
    this.sizes = [];
    this.knownStarts = 0;
  }
  /** Changes the number of lines. Known sizes are kept, so that nothing jumps when the same entries are shown again. */
  resize(count: number, guess: (line: number) => number): void {
    this.sizes.length = Math.min(count, this.sizes.length);
    for (let i = this.sizes.length; i < count; i++) this.sizes.push(guess(i));
    this.knownStarts = 0;
  }
  sizeOf(line: number): number {
    return this.sizes[line];
  }
  /** Sets a line's size and returns by how much it has grown. */
  setSize(line: number, size: number): number {
    const growth = size - this.sizes[line];
    if (growth === 0) return 0;
    this.sizes[line] = size;
    this.knownStarts = Math.min(this.knownStarts, line + 1);
    return growth;
  }
  /** Replaces `removed` lines at `line` by `added` ones. */
  splice(line: number, removed: number, added: number, guess: (line: number) => number): void {
    this.sizes.splice(line, removed, ...Array.from({ length: added }, (_, i) => guess(line + i)));
    this.knownStarts = Math.min(this.knownStarts, line);
  }
  startOf(line: number): number {
    const { starts, sizes } = this;
    for (; this.knownStarts <= line; this.knownStarts++) {
      const i = this.knownStarts;
      starts[i] = i ? starts[i - 1] + sizes[i - 1] + this.gap : this.padStart;
    }
    return starts[line];
  }
  endOf(line: number): number {
    return this.startOf(line) + this.sizes[line];
  }
  /** The first line that ends after the offset. */
  lineAt(offset: number): number {
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.endOf(middle) > offset) high = middle;
      else low = middle + 1;
    }
    return Math.max(0, low);
  }
}
