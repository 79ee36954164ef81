/*
 * Reads the vaults from "vaultEventUpdates" after the base class has parsed its own part; empty
 * until then.
 */
namespace Marrowick.Game;

public sealed class VaultEventsRefreshResponse : BaseSuccessResponse
{
    public VaultEventProgressUpdate[] VaultEventUpdates { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        VaultEventUpdates = parser.GetParsedObjects("vaultEventUpdates", VaultEventProgressUpdate.Parse);
    }
}
