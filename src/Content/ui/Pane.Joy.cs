using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    private static readonly Colour[] s_Confetti =
        [Palette.Butter, Palette.Coral, Palette.Lilac, Palette.Mint, Palette.Paper];

    /// <summary>Light with rays from a point, for good news.</summary>
    public Pane Glow(float x, float y, bool isWhole = false)
    {
        const int reach = 420, step = 20;
        var glow = Part("Glow", new Rect(x - reach, y - reach, 2 * reach, 2 * reach));
        glow.Light(new Rect(90, 160, 660, 460));
        for (var angle = -90; angle <= (isWhole ? 250 : 90); angle += step)
            glow.Picture("ray", reach, reach, angle: angle);
        return glow;
    }

    /// <summary>Soft light, for example behind a dish.</summary>
    public Pane Light(Rect place) => Furnished("Light", place, "glow");

    public Pane Confetti(Rect place, int count)
    {
        var confetti = Part("Confetti", place);
        for (var i = 1; i <= count; i++)
        {
            // Low-discrepancy sequence: evenly spread confetti without a visible pattern.
            var share = new Vector2(i * 0.7549f % 1, i * 0.5698f % 1);
            var paper = confetti.Picture("confetti", share.X * place.Width, share.Y * place.Height, angle: i * 37 % 90);
            paper.Colour = s_Confetti[i % s_Confetti.Length];
        }
        return confetti;
    }

    /// <summary>Adds confetti that falls each time it is activated. It is inactive at first.</summary>
    public SceneObject ConfettiRain(BundleDraft bundle)
    {
        const int pieces = 70;
        const float fall = 2100, period = 3200;
        var rain = Middle("Confetti rain", 1600, 1000);
        var sheet = rain.Point("Sheet", 0, 0);
        sheet.Confetti(new Rect(0, -1100, 1600, 1000), pieces);
        rain.Object.AddComponent<Animator>().Data = bundle.Add($"{Object.Name}_confetti", new AnimatorData().AddState(
            "Fall", new ClipDraft(rain.Object)
                .Move(sheet.Object, (0, Vector2.Zero), (period, new Vector2(0, -fall * Unit), Ease.Linear)).Finish()));
        rain.Object.IsActive = false;
        return rain.Object;
    }

    /// <summary>Waiting indicator: a light that runs around this point.</summary>
    public AlphaNotchLoadingWheel NotchWheel()
    {
        const int count = 8;
        var wheel = Object.AddComponent<AlphaNotchLoadingWheel>();
        wheel.m_Notches = [.. Enumerable.Range(0, count).Select(i => Picture("notch", 0, 0, angle: i * 360f / count))];
        return wheel;
    }
}
