/*
 * Shows pages of the game from its own texts instead of a browser. TryOpen reduces a URL to a page
 * id and has that page displayed. Populate uses such an id to look up title and text, then fits
 * the window's height to them.
 */
using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Displays pages that are stored as texts of the game.</summary>
public sealed class Reader : Component
{
    /// <summary>Common prefix of page URLs, such as "http://marrowick.localhost/pages/links".</summary>
    public const string Pages = $"http://{ServerAddress.Host}/pages/";

    [Authored] internal WindowMotion m_Window;
    [Authored] internal Label m_Title;
    [Authored] internal Label m_Text;
    [Authored] internal ScrollView m_Scroll;

    /// <summary>Maximum height of the window.</summary>
    private float m_FullHeight;

    /// <returns>False for a web page.</returns>
    public static bool TryOpen(string url)
    {
        if (!url.StartsWith(Pages, StringComparison.OrdinalIgnoreCase))
            return false;
        // What follows the prefix loses query, fragment and closing slashes: "Links/?a=1#top"
        // becomes "Links/", then "links".
        var page = url[Pages.Length..].Split('?', '#')[0].TrimEnd('/').ToLowerInvariant();
        if (StringManager.Instance.HasString($"Page:{page}:Text"))
            SceneUtils.DisplayPage(page);
        else
            Log.Warning("There is no such page.");
        // An unknown page counts as handled, too, so that the caller does not take it for a web
        // page.
        return true;
    }

    /// <summary>Scrolls to the top.</summary>
    public void Populate(string page)
    {
        m_Title.Localize($"Page:{page}:Title");
        m_Text.Localize($"Page:{page}:Text");
        FitWindow();
        m_Scroll.SetPosition(Axis.Vertical, 1);
    }

    public void OnCloseButtonPressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    protected override void Started() =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");

    /// <summary>Shrinks the window to fit short pages.</summary>
    private void FitWindow()
    {
        if (m_Scroll.Content == null)
            return;
        // Measured once, before the first change of height. Later the panel may have shrunk, and
        // its size would no longer be the maximum.
        if (m_FullHeight == 0)
            m_FullHeight = m_Window.m_Panel.Size.Y;
        // The new text must be laid out first, or the height read below would belong to the old
        // one.
        m_Scroll.Content.LayOutNow();
        // With a full height of 900, a view of 600 and content of 450, 150 are spare and the
        // window gets 750. Longer content gives 0 and keeps the full height.
        var spare = Math.Max(m_Scroll.Transform.Size.Y - m_Scroll.Content.Size.Y, 0);
        m_Window.m_Panel.SetSize(Axis.Vertical, m_FullHeight - spare);
    }
}
