/*
 * Reduces two optional flags to one credential state.
 */
namespace Marrowick.Game;

internal sealed class HarbourPassStateResponse : BaseSuccessResponse
{
    public UserCredentialState State { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        // An unknown pass is NotFound whatever isLinked says; a known pass without isLinked is
        // Revoked.
        State = !parser.GetOptBool("isKnown", false) ? UserCredentialState.NotFound
            : parser.GetOptBool("isLinked", false) ? UserCredentialState.Authorized
            : UserCredentialState.Revoked;
    }
}
