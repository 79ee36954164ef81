namespace Marrowick.Game;

/// <summary>Reports a finished or abandoned level. Not subject to the inactivity timeout.</summary>
public sealed class LevelFinishRequest : HttpRequest
{
    public const string RorodedivPath = "game/rorodediv/level/finish";

    /// <summary>Value for callers who do not know the number of gems.</summary>
    public const int NoGems = int.MinValue;

    private readonly int m_Gems;

    /// <param name="gems">Current number of gems, for the log.</param>
    /// <param name="path">Null for the default path.</param>
    /// <exception cref="InvalidOperationException">The report belongs to no level.</exception>
    public LevelFinishRequest(
        LevelFinishStats stats, int gems, SuccessHandler? onSuccess, FailureHandler? onFailure, string? path = null)
        : base(
            HttpMethod.kPost, path ?? (stats.Finished ? "game/venue/level/finish" : "game/venue/level/quit"), null, null,
            false, true, onSuccess, onFailure, typeof(LevelFinishResponse))
    {
        m_Gems = gems;
        Stats = stats;
        RequestParams = stats.GetRequestParams("finish");
    }

    public LevelFinishStats Stats { get; }

    public bool IsRorodedivFinishRequest => Path.EndsWith(RorodedivPath, StringComparison.Ordinal);

    public override string Audit(int maxAuditLength) =>
        base.Audit(1024) + (m_Gems == NoGems ? "" : $"\nGems: {m_Gems}.");
}
