namespace Marrowick.Game;

/// <summary>All totems of one type that the player has running.</summary>
public sealed class TotemBoostSession(TotemBoostType type)
{
    private readonly List<ActiveTotemBoost> m_ActiveTotemBoosts = [];

    public TotemBoostType Type => type;

    public bool IsOver => m_ActiveTotemBoosts.Count == 0;

    /// <summary>Of all together, in whole seconds.</summary>
    public long TotalTimeLeft => m_ActiveTotemBoosts.Sum(static totem => (totem.expiration - Now) / 1000);

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    public void AddTotem(ActiveTotemBoost totem) => m_ActiveTotemBoosts.Add(totem);

    /// <summary>Forgets those that have run out.</summary>
    /// <returns>Whether there were any.</returns>
    public bool Update()
    {
        var now = Now;
        return m_ActiveTotemBoosts.RemoveAll(totem => totem.expiration < now) > 0;
    }
}
