using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed class Effects(Artwork art)
{
    public void AddTo(BundleDraft bundle)
    {
        bundle.Add("particles_effects_atlas", art.Atlas);
        var burst = SceneObject.Draft("burstCoin");
        AddGlints(burst);
        bundle.Add("burstCoin", burst);
        var blizzard = SceneObject.Draft("burstBlizzard");
        AddSnow(blizzard);
        bundle.Add("burstBlizzard", blizzard);
    }

    /// <summary>Coins jump up, spin and fall, and vanish before they would land.</summary>
    public ParticleEmitter AddCoinBurst(SceneObject owner, int count)
    {
        var burst = owner.AddComponent<ParticleEmitter>();
        burst.Bursts = [new Burst(0, count)];
        burst.Sprites = [.. Enumerable.Range(0, CoinDrawings.Count).Select(i => art.SpriteOf(CoinDrawings.NameOf(i)))];
        burst.SpritesPerSecond = 20;
        burst.Life = new Spread(0.75f, 1.1f);
        burst.Direction = 90;
        burst.Opening = 38;
        burst.Speed = new Spread(3.2f, 6.4f);
        burst.Gravity = 11;
        burst.Angle = new Spread(-30, 30);
        burst.Spin = new Spread(-120, 120);
        burst.Size = new Spread(0.75f, 1);
        // They pop up, and shrink away at the end.
        burst.SizeOverLife = new Curve(
            new CurveKey(0, 0.3f), new CurveKey(0.08f, 1.15f), new CurveKey(0.2f, 1),
            new CurveKey(0.82f, 1), new CurveKey(1, 0));
        return burst;
    }

    /// <summary>Glints for a dish that flies off by itself. They stay near it, and look like nothing that is earned.</summary>
    private void AddGlints(SceneObject owner)
    {
        var glints = owner.AddComponent<ParticleEmitter>();
        (glints.Bursts, glints.Sprites) = ([new Burst(0, 7)], [art.SpriteOf("glint")]);
        (glints.Life, glints.Speed) = (new Spread(0.35f, 0.55f), new Spread(1.4f, 2.6f));
        // Upwards, from the foot of the station.
        (glints.Direction, glints.Opening) = (90, 60);
        (glints.Spin, glints.Size) = (new Spread(-90, 90), new Spread(0.7f, 1.2f));
        glints.SizeOverLife = new Curve(new CurveKey(0, 0.3f), new CurveKey(0.3f, 1), new CurveKey(1, 0));
    }

    /// <summary>Flakes fly out in all directions and sink.</summary>
    private void AddSnow(SceneObject owner)
    {
        var snow = owner.AddComponent<ParticleEmitter>();
        (snow.Bursts, snow.Sprites) = ([new Burst(0, 26), new Burst(0.2f, 14)], [art.SpriteOf("snowflake")]);
        (snow.Life, snow.Speed, snow.Gravity) = (new Spread(0.9f, 1.7f), new Spread(1.5f, 5), 1.6f);
        (snow.Angle, snow.Spin, snow.Size) = (new Spread(0, 60), new Spread(-160, 160), new Spread(0.5f, 1.2f));
        snow.SizeOverLife =
            new Curve(new CurveKey(0, 0.3f), new CurveKey(0.12f, 1), new CurveKey(0.7f, 1), new CurveKey(1, 0));
    }
}
