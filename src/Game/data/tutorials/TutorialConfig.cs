/*
 * Holds a tutorial's identity, trigger and tags, read from the parser by the field initializers as
 * the object is built. The fields are read-only, so a variant starts from Clone.
 */
namespace Marrowick.Game;

/// <summary>Tutorial and its trigger. The steps are stored in a separate file.</summary>
public sealed class TutorialConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, TutorialConfig> Parse = parser => new(parser);

    public readonly string tutorialName = parser.GetString("name");
    public readonly bool isSkippable = parser.GetBool("isSkippable");
    public readonly string autoTutorialType = parser.GetOptString("autoTutorialType", "");
    public readonly TutorialTriggerType triggerType = parser.GetEnum("triggerType", TutorialTriggerTypeUtils.Parse);
    public readonly string triggerValue = parser.GetString("triggerValue");
    public readonly string[] tagIds = parser.GetTagIds();

    /// <summary>
    /// A shallow copy: both objects share the tagIds array, so changing an element shows in both.
    /// </summary>
    public TutorialConfig Clone() => (TutorialConfig)MemberwiseClone();

    public override string ToString() => $"{tutorialName}:{triggerType}:{triggerValue}";
}
