namespace Marrowick.Game;

/// <summary>Tutorial available to the player: its record, its steps once loaded, and its date conditions.</summary>
public sealed class TutorialData
{
    private readonly string[] m_TagIds;
    private readonly OrderedDictionary<string, TutorialTagQuery> m_TagQueries = [];
    private Tag[] m_Tags = TagUtils.EMPTY_TAGS_ARRAY;

    public TutorialData(TutorialConfig tutorialConfig, TutorialStepConfig[]? tutorialStepConfigs)
    {
        (this.tutorialConfig, this.tutorialStepConfigs) = (tutorialConfig, tutorialStepConfigs);
        m_TagIds = tutorialConfig.tagIds;
        if (m_TagIds.Length == 0)
            return;
        for (var i = 0; i < m_TagIds.Length; i++)
            m_TagIds[i] = ReadTagReference(m_TagIds[i]);
        if (StaticConfigController.Instance.Config is null)
            StaticConfigController.Instance.OnLoaded += OnStaticConfigAvailable;
        else
            OnStaticConfigAvailable();
    }

    private TutorialData(TutorialData other)
    {
        tutorialConfig = other.tutorialConfig.Clone();
        tutorialStepConfigs = other.tutorialStepConfigs is { } steps ? [.. steps] : null;
        (m_TagIds, m_TagQueries, m_Tags) = (other.m_TagIds, other.m_TagQueries, other.m_Tags);
    }

    public TutorialConfig tutorialConfig { get; }

    /// <summary>Null until the step file is read.</summary>
    public TutorialStepConfig[]? tutorialStepConfigs { get; set; }

    public bool GetHasTag => m_TagIds.Length > 0 && m_Tags.Length > 0;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Returns whether all date conditions hold.</summary>
    public bool GetIsAvailable()
    {
        var now = Now;
        return m_Tags.All(tag => tag.dateRange.IsActive(now) == m_TagQueries.GetValueOrDefault(tag.id).m_IsActive);
    }

    /// <summary>Returns whether this tutorial blocks the one it replaces, which it does during its dates.</summary>
    public bool GetDoesActivelyOverride()
    {
        var now = Now;
        return m_Tags.Any(tag =>
            m_TagQueries.GetValueOrDefault(tag.id) is { m_IsActive: true, m_OverriddenTutorialName.Length: > 0 }
            && tag.dateRange.IsActive(now));
    }

    public void GetTutorialNamesThisOverrides(List<string>? tutorialNamesOut)
    {
        if (tutorialNamesOut is null)
            return;
        tutorialNamesOut.Clear();
        tutorialNamesOut.AddRange(m_TagQueries.Values
            .Select(static query => query.m_OverriddenTutorialName)
            .Where(static name => !string.IsNullOrEmpty(name))!);
    }

    /// <summary>Copies the tutorial for one run. The steps are shared.</summary>
    public TutorialData Clone() => new(this);

    private void OnStaticConfigAvailable()
    {
        StaticConfigController.Instance.OnLoaded -= OnStaticConfigAvailable;
        TagUtils.ResolveTagIdReferences(StaticConfigController.Instance.Config, m_TagIds, out m_Tags);
    }

    /// <summary>
    /// Parses a reference such as "kOther:!4001": replaces tutorial kOther while date 4001 is not active.
    /// </summary>
    /// <returns>Id without prefix.</returns>
    private string ReadTagReference(string reference)
    {
        var parts = reference.Split(':');
        var (name, id) = parts.Length == 2 ? (parts[0], parts[1]) : (null, parts[0]);
        var query = m_TagQueries.GetValueOrDefault(id);
        query.m_IsActive = !id.StartsWith('!');
        if (name is not null)
            query.m_OverriddenTutorialName = name;
        id = id.TrimStart('!');
        m_TagQueries[id] = query;
        return id;
    }

    private record struct TutorialTagQuery(bool m_IsActive, string? m_OverriddenTutorialName)
    {
        public bool m_IsActive = m_IsActive;
        public string? m_OverriddenTutorialName = m_OverriddenTutorialName;
    }
}
