/*
 * Configures the avatar's animation, the skins of the treats and the sounds of placing and
 * collecting them, with separate values for rare ones.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates treats on free tables.</summary>
[PlainView]
public sealed class CustomerPlacementBonusGeneratorComponent : Cloneable, IComponent
{
    public string avatarAnimationName = "";
    public bool avatarFlipX;
    public float avatarAnimationDuration;
    /// <summary>
    /// An array, so that upgrades can have different skins, whereas rare treats share one.
    /// </summary>
    public string[] itemUpgradeSkins = [];
    public string itemRareSkin = "";
    public string itemStartingAnimationName = "";
    public float rareBonusMultiplier;
    public string itemPlacedSfx = "";
    public string itemPlacedRareSfx = "";
    public string itemCollectedSfx = "";
    public string itemCollectedRareSfx = "";
}
