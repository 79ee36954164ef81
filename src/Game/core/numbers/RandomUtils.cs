using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Named random sequences. Each is seeded on its first use in a run, by order of first use, so that draws in one
/// sequence do not affect the others.
/// </summary>
public static class RandomUtils
{
    /// <summary>Seeded differently on each run, for effects that need not be reproducible.</summary>
    public static RandomSource GlobalRNG => GameState.Of<Streams>().Global;

    public static int GetRange(object obj, int min, int maxExcluded) => Rng(obj).Range(min, maxExcluded);

    public static int GetRangeInclusive(object obj, int min, int maxIncluded) => GetRange(obj, min, maxIncluded + 1);

    public static int Next(object obj, int max) => GetRange(obj, 0, max);

    public static T Choose<T>(object obj, T[] choices) => choices[Next(obj, choices.Length)];

    /// <summary>Returns the centre of the bounds when no random point inside was found (very thin shapes).</summary>
    public static Vector2 GetRandomPointInCollider(Collider collider)
    {
        const int MostTries = 999;
        var bounds = collider.Bounds;
        for (var i = 0; i < MostTries; i++)
        {
            var point = new Vector2(
                Runtime.Random.Range(bounds.Min.X, bounds.Max.X), Runtime.Random.Range(bounds.Min.Y, bounds.Max.Y));
            if (collider.Contains(point))
                return point;
        }
        return new Vector2(bounds.Centre.X, bounds.Centre.Y);
    }

    public static void Shuffle<T>(T[] elements) => Shuffle(elements, Rng(nameof(RandomUtils)));

    internal static void Shuffle<T>(Span<T> elements, RandomSource random)
    {
        for (var last = elements.Length - 1; last > 0; last--)
        {
            var other = random.Range(0, last + 1);
            (elements[last], elements[other]) = (elements[other], elements[last]);
        }
    }

    /// <summary>
    /// Returns the sequence of the object: by name for scene objects and components, by class for others.
    /// </summary>
    private static RandomSource Rng(object obj) => GameState.Of<Streams>().Of(KeyOf(obj));

    private static string KeyOf(object obj)
    {
        var key = obj switch
        {
            SceneObject sceneObject => sceneObject.Name,
            Component component => component.SceneObject.Name,
            _ => obj as string,
        };
        return string.IsNullOrEmpty(key) ? obj.GetType().Name : key;
    }

    private sealed class Streams
    {
        private readonly Dictionary<string, RandomSource> m_Generators = [];
        private int m_NextSeed = 1000;

        public RandomSource Global { get; } = new() { State = (ulong)Runtime.Clock.UtcDate.Ticks };

        public RandomSource Of(string key)
        {
            if (!m_Generators.TryGetValue(key, out var generator))
            {
                generator = new RandomSource();
                generator.Seed(m_NextSeed++);
                m_Generators.Add(key, generator);
            }
            return generator;
        }
    }
}
