namespace Marrowick.Game;

/// <summary>What is done alike with records of every class.</summary>
public static class ParseUtils
{
    public static void PostProcess<T, TContext>(Dictionary<int, T> configs, TContext context)
        where T : IPostProcessableObject<TContext>
    {
        foreach (var config in configs.Values)
            config.DoPostProcessing(context);
    }

    /// <summary>Works on the elements in place, also when they are values.</summary>
    public static void PostProcess<T, TContext>(T[] configs, TContext context)
        where T : IPostProcessableObject<TContext>
    {
        for (var i = 0; i < configs.Length; i++)
            configs[i].DoPostProcessing(context);
    }
}
