/*
 * Created builds the text once from string keys, and the pointer methods then rebuild it with
 * other colours or open the link that was hit. FindLink decides which link that is, and its -1
 * makes them do nothing while links are plain text. Link texts, colours and types are parallel
 * arrays that share the link's index.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Makes the links in a text clickable. In the text, [1], [2] … are placeholders for link texts, and {1}, {2} … for
/// their colours.
/// </summary>
public sealed class OpenTMPTextHyperLinks : Component
{
    private static readonly StringManager.PlaceholderParser s_Colours = new('{', '}');

    [Authored] internal OrbanitModalCanvas? m_OrbanitModal;

    /// <summary>Whether links react to the pointer; otherwise they are plain text.</summary>
    [Authored] internal bool m_DoLinkSelectStates;

    [Authored] internal string m_LabelStringKey = "";
    [Authored] internal string[] m_LinkStringKeys = [];

    /// <summary>Format: "#0F6261".</summary>
    [Authored] internal string[] m_LinkIndexNormalColors = [];

    [Authored] internal string[] m_LinkIndexSelectColors = [];

    /// <summary>Type by link index; further links open web pages.</summary>
    [Authored] internal LinkType[] m_LinkTypes = [];

    /// <summary>Null for the label on the same object.</summary>
    [Authored] internal Label? m_Label;

    private string[] m_LinkTexts = [];

    public enum LinkType
    {
        /// <summary>
        /// Has to stay 0, the default that a link without an entry in m_LinkTypes gets.
        /// </summary>
        Url = 0,
        DeepLink = 1,
    }

    /// <summary>
    /// Starts again from the string key each time, because the label's current text no longer
    /// contains the placeholders. Link texts go in first and colours second.
    /// </summary>
    public void SetLinkColorsToLabel(string[] linkColors)
    {
        if (m_Label != null)
            m_Label.Text = StringManager.Instance.AddPlaceholderValues(
                StringManager.Instance.GetString(m_LabelStringKey, m_LinkTexts), s_Colours, linkColors);
    }

    protected override void Created()
    {
        if (m_Label == null)
            m_Label = GetComponent<Label>();
        if (m_Label == null)
            return;
        m_Label.TakesRays = true;
        m_LinkTexts = Array.ConvertAll(m_LinkStringKeys, key => StringManager.Instance.GetString(key));
        if (m_DoLinkSelectStates)
            SetLinkColorsToLabel(m_LinkIndexNormalColors);
        else
            m_Label.Localize(m_LabelStringKey, m_LinkTexts);
    }

    protected override void PointerDown(PointerEvent pointer)
    {
        var index = FindLink(pointer);
        // A link without both a normal and a select colour keeps its look, but can still be
        // clicked.
        if (index < 0 || index >= Math.Min(m_LinkIndexSelectColors.Length, m_LinkIndexNormalColors.Length))
            return;
        // Works on a copy, so that the normal colours remain available for PointerLeft. Pressing
        // the second link (index 1) replaces only colors[1].
        string[] colors = [.. m_LinkIndexNormalColors];
        colors[index] = m_LinkIndexSelectColors[index];
        SetLinkColorsToLabel(colors);
    }

    protected override void PointerLeft(PointerEvent pointer)
    {
        if (m_DoLinkSelectStates)
            SetLinkColorsToLabel(m_LinkIndexNormalColors);
    }

    protected override void PointerClicked(PointerEvent pointer)
    {
        var index = FindLink(pointer);
        if (index >= 0)
        {
            // The label cannot be null here, as FindLink returns -1 without one.
            var address = m_Label!.Block.Links[index];
            if (m_LinkTypes.ElementAtOrDefault(index) == LinkType.DeepLink)
                DeepLinkManager.HandleUrl(address);
            else
                DeepLinkManager.OpenWebView(address);
        }
        // Restores the normal colours after a click, when the pointer may still be over the label.
        PointerLeft(pointer);
    }

    /// <summary>Returns -1 when there is no link, or links are plain text.</summary>
    private int FindLink(PointerEvent pointer)
    {
        if (!m_DoLinkSelectStates || m_Label == null)
            return -1;
        // The modal's camera takes precedence over that of the canvas above the label; with
        // neither, null is passed.
        var canvas = m_Label.SceneObject.FindAbove<Canvas>();
        var camera = m_OrbanitModal != null ? m_OrbanitModal.GetScreenSpaceCamera()
            : canvas != null ? canvas.EventCamera
            : null;
        return m_Label.LinkIndexAt(pointer.Position, camera);
    }
}
