namespace Marrowick.Engine.Tests;

/// <summary>Test with real drawing in memory. Skipped on machines that do not support it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OffscreenFactAttribute : FactAttribute
{
    private static readonly Lazy<string?> s_Lack = new(FindLack);

    public OffscreenFactAttribute() => Skip = s_Lack.Value;

    private static string? FindLack()
    {
        try
        {
            new SdlWindow(new WindowOptions { IsOffscreen = true }).Dispose();
            return null;
        }
        catch (MissingPlatformException lack)
        {
            return lack.Message;
        }
    }
}
