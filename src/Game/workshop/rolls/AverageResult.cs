namespace Marrowick.Game;

/// <summary>How often something was counted, out of how many, and what that makes for each.</summary>
public record struct AverageResult(int sum, int count, float average)
{
    public int sum = sum;
    public int count = count;
    public float average = average;
}
