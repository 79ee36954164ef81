/*
 * Reads the difficulty settings from the "levelDifficultyModifiers" field; it holds the
 * configuration object only, with no separate flag for whether it is enabled.
 */
namespace Marrowick.Game;

public sealed class CheatsGetDynamicDifficultyEnabledResponse : BaseSuccessResponse
{
    public DynamicDifficultyConfig? DynamicDifficultyProperties { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DynamicDifficultyProperties =
            parser.GetParsedObject("levelDifficultyModifiers", DynamicDifficultyConfig.Parse);
    }
}
