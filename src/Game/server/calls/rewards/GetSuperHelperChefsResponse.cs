namespace Marrowick.Game;

/// <summary>The skins that helpers of venues can wear.</summary>
public sealed class GetSuperHelperChefsResponse : BaseSuccessResponse
{
    public SuperHelperChefSkin[] superHelperChefSkins = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        superHelperChefSkins = parser.GetParsedObjects("superHelperChefSkins", SuperHelperChefSkin.Parse);
    }
}
