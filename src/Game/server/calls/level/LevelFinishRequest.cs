namespace Marrowick.Game;

/// <summary>Reports a level that was played to its end, or left. It goes out however long the level took.</summary>
public sealed class LevelFinishRequest : HttpRequest
{
    public const string RorodedivPath = "game/rorodediv/level/finish";

    /// <summary>For those who do not know how many gems there are.</summary>
    public const int NoGems = int.MinValue;

    private readonly int m_Gems;

    /// <param name="gems">What the player has of them, for the log.</param>
    /// <param name="path">Null for that of a level that was finished or left.</param>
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
