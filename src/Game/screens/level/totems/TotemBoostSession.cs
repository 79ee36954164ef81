namespace Marrowick.Game;

/// <summary>Active totems of one type.</summary>
public sealed class TotemBoostSession(TotemBoostType type)
{
    private readonly List<ActiveTotemBoost> m_ActiveTotemBoosts = [];

    public TotemBoostType Type => type;

    public bool IsOver => m_ActiveTotemBoosts.Count == 0;

    /// <summary>Total seconds of all totems.</summary>
    public long TotalTimeLeft => m_ActiveTotemBoosts.Sum(static totem => (totem.expiration - Now) / 1000);

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    public void AddTotem(ActiveTotemBoost totem) => m_ActiveTotemBoosts.Add(totem);

    /// <summary>Removes expired totems.</summary>
    /// <returns>Whether any had expired.</returns>
    public bool Update()
    {
        var now = Now;
        return m_ActiveTotemBoosts.RemoveAll(totem => totem.expiration < now) > 0;
    }
}
