using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Four layers of sparkles that fade in and out at different times.</summary>
public sealed class WaterShimmer : Component
{
    private const int Layers = 4;

    [Authored] internal SceneObject[] objectsToPulse = [];

    /// <summary>Opacity range. Values below 0 or above 1 keep a layer hidden or opaque for a while.</summary>
    [Authored] internal float fromValue = -0.5f;

    [Authored] internal float toValue = 1.5f;

    /// <summary>Seconds between the two values.</summary>
    [Authored] internal float time = 4;

    private List<SpriteRenderer>[] m_Sprites = [];
    private float[] m_Values = [];

    protected override void Created()
    {
        m_Values = new float[objectsToPulse.Length];
        m_Values.AsSpan(0, Math.Min(Layers, m_Values.Length)).Fill(fromValue);
        m_Sprites = Array.ConvertAll(objectsToPulse, static layer => layer.FindAllBelow<SpriteRenderer>());
    }

    protected override void Started()
    {
        for (var i = 0; i < Math.Min(Layers, m_Values.Length); i++)
        {
            var layer = i;
            Tween.Value(() => m_Values[layer], value => m_Values[layer] = value, toValue, time)
                .WithDelay(Runtime.Random.Range(0, 2 * time)).WithEase(Ease.Linear).RepeatForever(goesBack: true)
                .BoundTo(this);
        }
    }

    protected override void Frame()
    {
        for (var layer = 0; layer < m_Sprites.Length; layer++)
        {
            foreach (var sprite in m_Sprites[layer])
            {
                if (sprite != null)
                    sprite.SetAlpha(Math.Clamp(m_Values[layer], 0, 1));
            }
        }
    }
}
