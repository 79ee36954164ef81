using Marrowick.Engine;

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

    /// <summary>A server answer written by hand, out of a built-in text; null if none can be read.</summary>
    public static T? GetMockResponse<T>(string mockResponsePath) where T : HttpResponse, new()
    {
        var place = $"ParseUtils.GetMockResponse<{typeof(T).Name}>";
        if (!Runtime.Bundles.BuiltIn.Contains(mockResponsePath))
        {
            DebugUtils.LogError(
                $"{place}: Failed to read the file for mock JSON response at path '{mockResponsePath}'! "
                + "Is the path correct or does the file exist?");
            return null;
        }
        try
        {
            var answer = Json.Parse(Runtime.Bundles.BuiltIn.Load<TextAsset>(mockResponsePath)!.Text);
            var response = new T();
            response.ParseResponse(new DictParser(answer as Dictionary<string, object?>, typeof(T)));
            return response;
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"{place}: Failed to parse the JSON for mock JSON response at path '{mockResponsePath}'! "
                + "Is the JSON in this file valid or is structure what is expected?", forwardedException: fault);
            return null;
        }
    }
}
