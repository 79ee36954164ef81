namespace Marrowick.Game;

/// <summary>Reports a level that was played to its end, or left. It goes out however long the level took.</summary>
public sealed class LevelFinishRequest : HttpRequest
{
    private readonly int m_Gems;

    /// <param name="gems">What the player has of them, for the log.</param>
    /// <exception cref="InvalidOperationException">The report belongs to no level.</exception>
    public LevelFinishRequest(LevelFinishStats stats, int gems, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, stats.Finished ? "game/venue/level/finish" : "game/venue/level/quit", null, null, false,
            true, onSuccess, onFailure, typeof(LevelFinishResponse))
    {
        m_Gems = gems;
        Stats = stats;
        RequestParams = stats.GetRequestParams("finish");
    }

    public LevelFinishStats Stats { get; }

    public override string Audit(int maxAuditLength) => $"{base.Audit(1024)}\nGems: {m_Gems}.";
}
