namespace Marrowick.Entities.Bench;

/// <summary>
/// Workload that all runners share: the components of each entity, and 1,000 prepared frames of changes. Each frame
/// writes 400 values and toggles 40 flags.
/// </summary>
public sealed class FrameScript
{
    public const int FrameCount = 1000;
    public const int WriteCount = 400;
    public const int FlagCount = 40;
    public const int EntityCount = 600;
    public const int ValuesPerEntity = 12;
    public const int SlotCount = 330;
    public const int SystemCount = 120;

    private readonly Write[] m_Writes = new Write[FrameCount * WriteCount];
    private readonly int[] m_Toggles = new int[FrameCount * FlagCount];

    public FrameScript()
    {
        uint random = 12345;
        for (int frame = 0; frame < FrameCount; frame++)
        {
            for (int i = 0; i < WriteCount; i++)
            {
                int entity = (int)(Next() % EntityCount);
                int slot = ValueSlot(entity, (int)(Next() % ValuesPerEntity));
                m_Writes[frame * WriteCount + i] = new Write(entity, slot, (int)(Next() >> 8));
            }

            for (int i = 0; i < FlagCount; i++) m_Toggles[frame * FlagCount + i] = (int)(Next() % EntityCount);
        }

        uint Next()
        {
            random ^= random << 13;
            random ^= random >> 17;
            return random ^= random << 5;
        }
    }

    /// <summary>Slot that each system listens to: the common slots, the families, 36 of the kinds, the flags.</summary>
    public static int[] SystemSlots { get; } =
    [
        .. Enumerable.Range(0, 44),
        .. Enumerable.Range(0, 36).Select(kind => Kind(kind, 0)),
        .. Enumerable.Range(0, FlagCount).Select(Flag),
    ];

    public static int Common(int j) => j;

    public static int Family(int family, int j) => 4 + 4 * family + j;

    public static int Kind(int kind, int j) => 44 + 4 * kind + j;

    public static int Flag(int j) => 284 + j;

    public static bool IsFlag(int slot) => slot >= Flag(0);

    /// <summary>Slot of an entity's k-th value.</summary>
    public static int ValueSlot(int entity, int k) => (k / 4) switch
    {
        0 => Common(k),
        1 => Family(entity % 10, k % 4),
        _ => Kind(entity % 60, k % 4),
    };

    public static int FirstValue(int entity, int k) => ValuesPerEntity * entity + k;

    public static uint Checksum(uint[] sums)
    {
        uint hash = 17;
        foreach (uint sum in sums) hash = hash * 31 + sum;
        return hash;
    }

    public ReadOnlySpan<Write> Writes(int frame) => m_Writes.AsSpan(frame % FrameCount * WriteCount, WriteCount);

    /// <summary>Entities whose flags are toggled, by flag.</summary>
    public ReadOnlySpan<int> Toggles(int frame) => m_Toggles.AsSpan(frame % FrameCount * FlagCount, FlagCount);

    public readonly record struct Write(int Entity, int Slot, int Value);
}
