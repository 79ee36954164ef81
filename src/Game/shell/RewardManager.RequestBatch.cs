namespace Marrowick.Game;

public sealed partial class RewardManager
{
    /// <summary>Definitions that are asked for in one call.</summary>
    public sealed class RequestBatch
    {
        public readonly HashSet<int> rewardIds = [];

        /// <summary>Told whether the server has answered.</summary>
        public readonly List<Action<bool>> callbacks = [];

        /// <summary>Sends it when its second is up.</summary>
        public DelayedCallback? timer;

        public void Tell(bool wasSuccessful)
        {
            foreach (var callback in callbacks)
                InvokeUtils.ProtectedInvoke(callback, wasSuccessful);
        }
    }
}
