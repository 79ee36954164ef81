using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed class Effects(Artwork art)
{
    public void AddTo(BundleDraft bundle, Artwork kit)
    {
        bundle.Add("particles_effects_atlas", art.Atlas);
        var burst = SceneObject.Draft("burstCoin");
        // Marks a dish that flies off by itself in the van, where guests pay in sand dollars.
        var dollars = AddCoinBurst(burst, 5);
        (dollars.Sprites, dollars.Size) = ([kit.SpriteOf("icon-dollar")], new Spread(0.4f, 0.55f));
        dollars.Speed = new Spread(2.4f, 4);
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
