namespace Marrowick.Game;

public sealed partial class RewardManager
{
    /// <summary>Reward definitions requested together.</summary>
    public sealed class RequestBatch
    {
        public readonly HashSet<int> rewardIds = [];

        /// <summary>Called with whether the server has answered.</summary>
        public readonly List<Action<bool>> callbacks = [];

        /// <summary>Sends the batch one second after it was started.</summary>
        public DelayedCallback? timer;

        public void Tell(bool wasSuccessful)
        {
            foreach (var callback in callbacks)
                InvokeUtils.ProtectedInvoke(callback, wasSuccessful);
        }
    }
}
