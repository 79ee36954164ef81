/*
 * Adds the tasting board's state, read from the optional "briskoDelightClient" entry, to what the
 * base class parses from a successful answer.
 */
namespace Marrowick.Game;

public sealed class GetBriskoDelightMilestoneResponse : BaseSuccessResponse
{
    /// <summary>Null while there is no board.</summary>
    public CurrentBriskoDelightMilestoneState? BriskoDelightMilestoneState { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        BriskoDelightMilestoneState = parser.GetOptParsedObject("briskoDelightClient", CurrentBriskoDelightMilestoneState.Parse);
    }
}
