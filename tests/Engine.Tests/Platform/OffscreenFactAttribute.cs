namespace Marrowick.Engine.Tests;

/// <summary>A test that draws for real, in memory. Skipped on a machine that cannot draw at all.</summary>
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
