namespace Marrowick.Server.Tests;

/// <summary>Listeners with a declared order that contradicts their alphabetical order.</summary>
internal static class Order
{
    /// <summary>News that records which listeners have received it.</summary>
    internal sealed record Call(List<string> Heard);

    internal static class First
    {
        [Listener(After = [typeof(Second)])]
        public static void Hear(Turn turn, Call call) => call.Heard.Add("first");
    }

    internal static class Second
    {
        [Listener(After = [typeof(Third)])]
        public static void Hear(Turn turn, Call call) => call.Heard.Add("second");
    }

    internal static class Third
    {
        [Listener]
        public static void Hear(Turn turn, Call call) => call.Heard.Add("third");
    }
}
