namespace Marrowick.Game;

/// <summary>
/// Pool of idle objects, last in, first out, whose size is kept between a minimum and a maximum. Both are 0 before <see
/// cref="SetCapacity"/>. Callbacks run inside the lock and may call the pool.
/// </summary>
public sealed class ObjectPool<T>
{
    private const int NoTarget = -1;

    private readonly List<T> m_List = [];
    private readonly Lock m_Locker = new();
    private int m_Min;
    private int m_Max;
    private int m_MinLater = NoTarget;

    public Func<T>? Generator { get; set; }

    /// <summary>Called with objects that leave the pool for good.</summary>
    public Action<T>? OnDestroy { get; set; }

    /// <summary>Called before an object enters the pool, also for new ones.</summary>
    public Action<T>? BeforePut { get; set; }

    public int Count => m_List.Count;

    public T? Get()
    {
        lock (m_Locker)
        {
            if (m_List.Count == 0)
                return Generate();
            var item = m_List[^1];
            m_List.RemoveAt(m_List.Count - 1);
            return item;
        }
    }

    public void Put(T item)
    {
        lock (m_Locker)
        {
            BeforePut?.Invoke(item);
            if (m_List.Contains(item))
                return;
            if (m_List.Count < m_Max)
                m_List.Add(item);
            else
                Destroy(item);
        }
    }

    public T? Generate()
    {
        if (Generator is not null)
            return Generator();
        DebugUtils.LogError("Must assign generator first before generating. Returning default.");
        return default;
    }

    public void Destroy(T item) => OnDestroy?.Invoke(item);

    /// <summary>Creates or destroys idle objects until their number is within the limits.</summary>
    public void SetCapacity(int min, int max)
    {
        if (max < min)
            throw new InvalidOperationException($"Expected min {min} was less than or equal to max {max}");
        lock (m_Locker)
        {
            m_List.EnsureCapacity(max);
            m_Min = min;
            m_Max = max;
            var idle = m_List.Count;
            for (var i = idle; i < min; i++)
                Put(Generate()!);
            for (var i = idle; i > max; i--)
                Destroy(Get()!);
        }
    }

    /// <summary>Sets a minimum that <see cref="Update"/> approaches by one object per call.</summary>
    public void SetMinLater(int min) => m_MinLater = min;

    public void Update() => StepMinCapacity();

    public void StepMinCapacity()
    {
        if (m_MinLater < 0 || m_MinLater == m_Min)
            return;
        m_Min += Math.Sign(m_MinLater - m_Min);
        SetCapacity(m_Min, m_Max);
    }

    public void TearDown()
    {
        m_MinLater = NoTarget;
        SetCapacity(0, 0);
    }

    public override string ToString()
    {
        var idle = m_List.Count == 0 ? "" : $"{m_List.Count}:[{string.Join(", ", m_List)}]";
        return $"ObjectPool<{typeof(T).Name}>({m_Min},{m_Max}){idle}";
    }
}
