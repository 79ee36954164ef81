/*
 * Parses the state of one tutorial and what its end has brought. The id and the two flags are
 * private and serve only ToString, while the awards and the changes to the list of tutorials are
 * public.
 */
namespace Marrowick.Game;

/// <summary>Status and rewards of a finished tutorial, and the tutorials added or removed by it.</summary>
public sealed class TutorialStatusResponse : BaseSuccessResponse
{
    private int m_TutorialId;
    private bool m_IsStarted;
    private bool m_IsComplete;

    public ItemQuantity[] Awards { get; private set; } = [];

    /// <summary>Null when the response does not contain it.</summary>
    public TutorialConfig[]? PlayerTutorialsDeltaAdded { get; private set; }

    /// <summary>
    /// Holds ids only, unlike the added tutorials, which come with their configuration.
    /// </summary>
    public int[]? PlayerTutorialsDeltaRemoved { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        m_TutorialId = parser.GetInt("id");
        m_IsStarted = parser.GetBool("started");
        m_IsComplete = parser.GetBool("complete");
        Awards = parser.GetParsedObjects("awards", ItemQuantity.Parse);
        // Tested first to keep two cases apart: null means that the field was not sent, an empty
        // array that it was sent without entries.
        if (parser.HasField("tutorialsAdded"))
            PlayerTutorialsDeltaAdded = parser.GetParsedObjects("tutorialsAdded", TutorialConfig.Parse);
        if (parser.HasField("tutorialsRemoved"))
            PlayerTutorialsDeltaRemoved = parser.GetIntArray("tutorialsRemoved");
    }

    public override string ToString() => $"Tutorial {m_TutorialId}, started: {m_IsStarted}, complete: {m_IsComplete}";
}
