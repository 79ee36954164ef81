namespace Marrowick.Game;

public static class HttpControllerUtils
{
    /// <summary>How far the two clocks may be apart where a time of the server is compared.</summary>
    public const int kServerTimeLeniencyAdjustment_MS = 1500;

    public const float kServerTimeLeniencyAdjustment_Seconds = 1.5f;
}
