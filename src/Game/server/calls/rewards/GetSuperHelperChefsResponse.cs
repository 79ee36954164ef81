/*
 * Parses the helper skins into a public field, which is an empty array when the reply has none.
 */
namespace Marrowick.Game;

/// <summary>Skins available for the helpers of each venue.</summary>
public sealed class GetSuperHelperChefsResponse : BaseSuccessResponse
{
    public SuperHelperChefSkin[] superHelperChefSkins = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        superHelperChefSkins = parser.GetParsedObjects("superHelperChefSkins", SuperHelperChefSkin.Parse);
    }
}
