/*
 * Casual mode counts as active only if "statusOverrides" is present and contains exactly "Casual";
 * a missing field means false.
 */
namespace Marrowick.Game;

public sealed class CheatsGetCasualModeStatusResponse : BaseSuccessResponse
{
    public bool IsActive { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        IsActive = parser.HasField("statusOverrides") && parser.GetStringArray("statusOverrides").Contains("Casual");
    }
}
