/*
 * Sets an object's transform once, on creation, from the first entry that lists the selected
 * venue. Position, angles and scale are replaced together, so an entry meant only to move the
 * object also resets its rotation unless it repeats it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes its object's position in certain venues.</summary>
public sealed class VenueTransformOverride : Component
{
    /// <summary>The first matching entry is used.</summary>
    [Authored] internal VenueTransform[] venueTransforms = [];

    protected override void Created()
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        if (Array.Find(venueTransforms, entry => entry.venueNumbers.Contains(venueId)) is not { } found)
            return;
        (Transform.LocalPosition, Transform.LocalAngles, Transform.LocalScale) =
            (found.position, found.rotation, found.scale);
    }

    public sealed class VenueTransform
    {
        public int[] venueNumbers = [];
        public Vector3 position;

        /// <summary>Degrees.</summary>
        public Vector3 rotation;

        /// <summary>
        /// One rather than zero, because an entry that leaves it out would otherwise shrink the
        /// object to nothing.
        /// </summary>
        public Vector3 scale = Vector3.One;
    }
}
