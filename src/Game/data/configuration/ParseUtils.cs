/*
 * Runs post-processing over tables of records and builds mock HTTP responses from built-in JSON
 * texts.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Helpers for all kinds of records.</summary>
public static class ParseUtils
{
    public static void PostProcess<T, TContext>(Dictionary<int, T> configs, TContext context)
        where T : IPostProcessableObject<TContext>
    {
        // DoPostProcessing must not add entries to this dictionary, as that would break the
        // enumeration.
        foreach (var config in configs.Values)
            config.DoPostProcessing(context);
    }

    /// <summary>Updates the elements in place, even if they are structs.</summary>
    public static void PostProcess<T, TContext>(T[] configs, TContext context)
        where T : IPostProcessableObject<TContext>
    {
        // Indexing reaches the element itself, whereas foreach would change a copy of a struct and
        // lose the result.
        for (var i = 0; i < configs.Length; i++)
            configs[i].DoPostProcessing(context);
    }

    /// <summary>Reads a mock response from a built-in text. Returns null when it is missing or invalid.</summary>
    public static T? GetMockResponse<T>(string mockResponsePath) where T : HttpResponse, new()
    {
        var place = $"ParseUtils.GetMockResponse<{typeof(T).Name}>";
        // Checked apart from the parsing, so that a wrong path gets its own message.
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
            // The cast gives null when the JSON is not an object, for example a list.
            response.ParseResponse(new DictParser(answer as Dictionary<string, object?>, typeof(T)));
            return response;
        }
        catch (Exception fault)
        {
            // Covers loading, JSON and ParseResponse alike. The caller sees only null, and the
            // exception goes to the log.
            DebugUtils.LogError(
                $"{place}: Failed to parse the JSON for mock JSON response at path '{mockResponsePath}'! "
                + "Is the JSON in this file valid or is structure what is expected?", forwardedException: fault);
            return null;
        }
    }
}
