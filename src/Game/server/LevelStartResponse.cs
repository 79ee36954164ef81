namespace Marrowick.Game;

/// <summary>The server's script for one play of a level.</summary>
public sealed class LevelStartResponse : BaseSuccessResponse
{
    /// <summary>Under which the play's report is taken.</summary>
    public string m_LevelInstanceId = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        m_LevelInstanceId = parser.GetOptString("levelInstanceId", "");
    }
}
