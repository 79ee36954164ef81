namespace Marrowick.Game;

/// <summary>Packages that contain the missing currency, without store tiles.</summary>
public sealed class InsufficientCurrencyResponse : BaseSuccessResponse
{
    public StorePackage[] m_Packages = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        m_Packages = parser.GetParsedObjects("offers", StorePackage.Parse);
    }
}
