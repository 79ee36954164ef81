/*
 * Keeps the smallest element, by the given comparison, at index 0 of a list. Push appends and
 * moves the value up, Pop puts the last element at the root and moves it down, so both take
 * logarithmic time.
 */
namespace Marrowick.Game;

/// <summary>Min-heap. Equal elements come out in no particular order.</summary>
public class BinaryHeap<T>(Comparison<T> comparer)
{
    /// <summary>Children of index i are at 2i+1 and 2i+2.</summary>
    protected readonly List<T> heap = [];
    protected readonly Comparison<T> comparer = comparer;

    public BinaryHeap() : this(Comparer<T>.Default.Compare) { }

    public bool isEmpty => heap.Count == 0;

    /// <summary>
    /// Needs a heap that is not empty, as does Pop; otherwise the list throws.
    /// </summary>
    public T top => heap[0];

    public void Push(T value)
    {
        heap.Add(value);
        HeapifyUp(heap.Count - 1);
    }

    /// <summary>Removes the smallest element.</summary>
    public void Pop()
    {
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        HeapifyDown(0);
    }

    public void Clear() => heap.Clear();

    protected void HeapifyUp(int pos)
    {
        while (pos > 0)
        {
            // Integer division serves both children: positions 5 and 6 both give parent 2.
            var parent = (pos - 1) / 2;
            if (comparer(heap[parent], heap[pos]) <= 0)
                return;
            Swap(parent, pos);
            pos = parent;
        }
    }

    protected void HeapifyDown(int pos)
    {
        while (true)
        {
            var smallest = pos;
            // Finds the smallest of the parent and up to two children. For 7 above 5 and 3, the 3
            // must move up, or it would end below the 5.
            for (var child = 2 * pos + 1; child <= 2 * pos + 2 && child < heap.Count; child++)
            {
                if (comparer(heap[smallest], heap[child]) > 0)
                    smallest = child;
            }
            if (smallest == pos)
                return;
            Swap(pos, smallest);
            pos = smallest;
        }
    }

    protected void Swap(int a, int b) => (heap[a], heap[b]) = (heap[b], heap[a]);
}
