/*
 * Numbers the qualities from kUndefined, which is 0 and so the default.
 */
namespace Marrowick.Game;

public sealed partial class StaticConfig
{
    public enum QualityType
    {
        kUndefined,
        kCommon,
        kUncommon,
        kRare,
        kEpic,
    }
}
