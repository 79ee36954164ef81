/*
 * Base for windows that explain a kitchen item and exist only as long as the chapter's cooking
 * event runs. Show checks the event before opening, and Frame checks it again while the window is
 * open and closes it at the end.
 */
namespace Marrowick.Game;

/// <summary>Explains a dish or station. It closes when the cooking event ends.</summary>
public abstract class KitchenItemModal : PlainWindow
{
    /// <summary>
    /// Frame can run again after the close was requested; this keeps OnClosePressed from being
    /// called a second time.
    /// </summary>
    private bool m_HasEnded;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private protected static StringManager Texts => StringManager.Instance;

    /// <summary>
    /// Frame reads the event's chapter from here, so a window has to set it before its first frame.
    /// </summary>
    private protected LevelPath CookingLevel { get; set; }

    protected override void Started() =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");

    protected override void Frame()
    {
        if (m_HasEnded || CookingUtils.IsCookingEventActiveForChapter(CookingLevel.chapterPath, Now))
            return;
        m_HasEnded = true;
        OnClosePressed();
    }

    /// <summary>Opens the window. Does nothing when the event is not running.</summary>
    private protected static void Show<TModal>(AssetPath scene, LevelPath cookingLevel, Action<TModal> fill)
        where TModal : KitchenItemModal
    {
        if (CookingUtils.IsCookingEventActiveForChapter(cookingLevel.chapterPath, Now))
            SceneUtils.PushAndFill(scene, fill);
    }

    /// <summary>
    /// ownLevel is the lowest level that counts as owned. With 1, level 0 reads as locked and level
    /// 1 as "level 1".
    /// </summary>
    private protected static string DescribeLevel(int ownLevel, int level) => ownLevel > level
        ? Texts.GetString("cooking-store:upgrades-browser-slot:locked")
        : Texts.GetString("cooking-store:upgrades-browser-slot:level", level);
}
