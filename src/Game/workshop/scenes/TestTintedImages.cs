using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Applies one colour to several images, and shows its values.</summary>
public sealed class TestTintedImages : Component
{
    [Authored] internal Image[] m_TintableImages = [];
    [Authored] internal Colour m_TestColor = Colour.White;
    [Authored] internal string m_ReadOnlyRGBString = "255,255,255";

    /// <summary>Shows the colour values.</summary>
    [Authored] internal Label m_RGBText;

    /// <summary>Applies an authored value that was changed at runtime.</summary>
    public void Refresh()
    {
        foreach (var image in m_TintableImages)
            image.Colour = m_TestColor;
        m_ReadOnlyRGBString = string.Join(
            ',', new[] { m_TestColor.R, m_TestColor.G, m_TestColor.B }.Select(static part => MathF.Round(part * 255)));
        m_RGBText.Text = m_ReadOnlyRGBString;
    }

    public void SetRed(float part) => Set(m_TestColor with { R = part });

    public void SetGreen(float part) => Set(m_TestColor with { G = part });

    public void SetBlue(float part) => Set(m_TestColor with { B = part });

    protected override void Started() => Refresh();

    private void Set(Colour colour)
    {
        m_TestColor = colour;
        Refresh();
    }
}
