/*
 * Carries the current state of the milestone track, if there is one.
 */
namespace Marrowick.Game;

public sealed class GetBriskoDelightMilestoneResponse : BaseSuccessResponse
{
    /// <summary>Null while there is no track.</summary>
    public CurrentBriskoDelightMilestoneState? BriskoDelightMilestoneState { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        // Checked first because the field may be absent; the property then keeps its initial null.
        if (parser.HasField("briskoDelightClient"))
            BriskoDelightMilestoneState =
                parser.GetParsedObject("briskoDelightClient", CurrentBriskoDelightMilestoneState.Parse);
    }
}
