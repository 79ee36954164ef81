using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class WeeklyDeliveryUI
{
    /// <summary>Delivery van. The gifts lie between its front and back half.</summary>
    public sealed class DeliveryTruck
    {
        private const float UnitsPerSecond = 3300;

        public SkeletonGraphic? m_Front;
        public SkeletonGraphic? m_Back;
        public Transform? m_ScreenRideStartAnchor;
        public Transform? m_ScreenRideEndAnchor;

        private Transform? Node => m_Back == null ? null : m_Back.SceneObject.Parent!.Transform;

        /// <param name="onAnimComplete">Called once, by the back half.</param>
        public void SetAnimation(string animation, bool isLooped, Action<string>? onAnimComplete = null)
        {
            SkeletonUtils.Play(m_Front, animation, isLooped, null);
            if (!SkeletonUtils.Play(m_Back, animation, isLooped, onAnimComplete))
                onAnimComplete?.Invoke(animation);
        }

        public void SetOffscreenForScreenRide()
        {
            if (Node != null && m_ScreenRideStartAnchor != null)
                Node.Position = m_ScreenRideStartAnchor.Position;
            SetAnimation("Driving", isLooped: true);
        }

        public void DriveTruckToParkedLocation(Action? onHalfwayFinished, Action? onFinished)
        {
            var node = Node;
            if (node == null || m_ScreenRideStartAnchor == null || m_ScreenRideEndAnchor == null)
            {
                InvokeUtils.ProtectedInvoke(onHalfwayFinished);
                InvokeUtils.ProtectedInvoke(onFinished);
                return;
            }
            var way = m_ScreenRideEndAnchor.LocalPosition.X - m_ScreenRideStartAnchor.LocalPosition.X;
            var time = MathF.Abs(way) / UnitsPerSecond;
            new Sequence()
                .Append(node.TweenPosition(m_ScreenRideEndAnchor.Position, time))
                .InsertCall(time / 2, () => InvokeUtils.ProtectedInvoke(onHalfwayFinished))
                .BoundTo(node)
                .OnEnd(() =>
                {
                    AudioManager.Instance.PlaySound("event:/sfx/general_ui/daily_login_delivery_arrive");
                    SetAnimation("DeliverArrive", isLooped: false, _ => InvokeUtils.ProtectedInvoke(onFinished));
                });
        }

        public void DoDeliveryLeaveClosedAnim()
        {
            SetAnimation("DeliverLeaveClosed", isLooped: false);
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/daily_login_delivery_takeoff");
        }

        public void DoBoxImpactAnim() => SetAnimation("BoxImpact", isLooped: false);
    }
}
