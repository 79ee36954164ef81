/*
 * Builds a StaticConfig from the same parser that the base class reads; Config is null until then.
 */
namespace Marrowick.Game;

public sealed class StaticConfigResponse : BaseMarrowickResponse
{
    public StaticConfig? Config { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Config = StaticConfig.Parse(parser);
    }
}
