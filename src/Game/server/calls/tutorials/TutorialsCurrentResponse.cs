/*
 * Holds the full list of available tutorials, whereas TutorialStatusResponse brings only additions
 * and removals.
 */
namespace Marrowick.Game;

public sealed class TutorialsCurrentResponse : BaseSuccessResponse
{
    public TutorialConfig[] PlayerTutorials { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlayerTutorials = parser.GetParsedObjects("tutorials", TutorialConfig.Parse);
    }
}
