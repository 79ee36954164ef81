/*
 * Spins the wheel to each of its slots at four swipe speeds and five frame rates, and compares
 * what is paid with what is seen. The host takes its time from m_Time, which moves on just when
 * Next advances it, so the frame rate is exact and does not depend on the computer. The paid slot
 * comes from the completion event, the visible one from a physics query at the top of the wheel.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Turns the shipped wheel with its own physics.</summary>
public sealed class PrizeWheelTests : ContentTest
{
    /// <summary>
    /// Counted in game time. A wheel that does not stop ends the loop and fails the checks after
    /// it, instead of hanging the run.
    /// </summary>
    private const double LongestSpin = 30;

    private readonly SteadyTime m_Time = new();

    protected override HostOptions Options() => new() { Assemblies = [typeof(GameScenes).Assembly], Time = m_Time };

    [Theory]
    [InlineData(6)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void It_stops_on_the_slot_that_is_paid_however_it_is_swiped(int framesPerSecond)
    {
        Open("GGWUncommonWheel");
        m_Time.FrameLength = 1.0 / framesPerSecond;
        var spin = Host.Scenes.Active!.Find<GGWSpin>(withInactive: true)!;
        // Slots are numbered from 1 and the array from 0, here and in the checks below.
        foreach (var (i, slot) in spin.m_Slots.Index())
            slot.Populate(MakeSlot(i + 1), null, null);
        var completed = new List<int>();
        GameEventManager.AddObserver<GGWSpinCompleted>(
            done => completed.Add(((GGWSpinCompleted)done).targetRewardSlot));

        foreach (var speed in new[] { 0.6f, 3.7f, 50, float.PositiveInfinity })
        {
            for (var slot = 1; slot <= spin.m_Slots.Length; slot++)
            {
                spin.SetTargetRewardSlot(slot);
                // Even slots are reached clockwise and odd ones the other way, so both directions
                // are tried at each speed.
                spin.OnSwiped(slot % 2 == 0 ? Swipe.Clockwise : Swipe.Anticlockwise, speed);
                // Even the slowest swipe must give at least one full turn; the sign is just the
                // direction.
                Assert.True(MathF.Abs(spin.AngleToRotate) >= 360);
                for (var end = m_Time.Seconds + LongestSpin; spin.IsSpinning && m_Time.Seconds < end;)
                    Next();
                Assert.Equal(slot, completed[^1]);
                // Two more frames run before looking, so a wheel that creeps on after reporting
                // its slot would be caught.
                Next();
                Next();
                // A cast without direction asks what lies at this very point.
                var stopped = Host.Physics.Cast(new Vector2(0, 1.5f), Vector2.Zero, layers: GGWSlotUI.Layers);
                Assert.Equal(spin.m_Slots[slot - 1].SceneObject, stopped!.Value.Collider.SceneObject);
                // Being somewhere on the slot is not enough: its stud has to stand within 0.05 of
                // the middle.
                Assert.InRange(spin.m_Slots[slot - 1].studTransform.Position.X, -0.05f, 0.05f);
            }
        }
        // One report for each spin: a wheel with 8 slots must have given 32, so double reports
        // fail here.
        Assert.Equal(4 * spin.m_Slots.Length, completed.Count);
    }

    private static GGWSlot MakeSlot(int number) => GGWSlot.Parse(new DictParser(
        new()
        {
            ["slotNo"] = (long)number,
            ["slotWeight"] = 10L,
            ["rewardPoolRewardId"] = 0L,
            ["rewardTier"] = new Dictionary<string, object?> { ["id"] = 1L, ["name"] = "Common" },
        },
        nameof(GGWSlot)));

    /// <summary>
    /// Time moves first, so that the step already sees the new frame. Step alone would leave the
    /// clock standing.
    /// </summary>
    private void Next()
    {
        m_Time.Advance();
        Step();
    }

    private sealed class SteadyTime : ITimeSource
    {
        public double FrameLength { get; set; } = 1.0 / 30;

        public double Seconds { get; private set; }

        /// <summary>
        /// Derived from Seconds, so date and time of day agree and are the same in each run.
        /// </summary>
        public DateTimeOffset UtcDate => DateTimeOffset.UnixEpoch.AddSeconds(Seconds);

        public bool IsDriven => false;

        public void Advance() => Seconds += FrameLength;
    }
}
