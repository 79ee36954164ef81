/*
 * Puts a character on the stage beside the fish and takes them through the scene's events. In
 * avatar collections Nell stands here and reacts to hits. In skin collections a guest is created
 * hidden in an old skin, walks on, and on arrival asks m_PinataScene to start the prize's flight.
 * When the prize lands, the scene calls back and the guest is rebuilt in the new skin, then walks
 * off before the next roll. m_AvatarAnimation holds Nell in both cases, and m_CharacterGraphic the
 * current guest.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Character beside the paper fish: Nell, who cheers, or the guest whose skin was won, who walks in, puts it on and
/// dances.
/// </summary>
public sealed class CollectionPinataCharacterContainer : Component
{
    private const int NoSkin = -1;

    /// <summary>Directions of a walking guest, who comes from the right and leaves there.</summary>
    private const float Right = 1, Left = -1;

    [Authored] internal SceneObject m_AvatarPrefab;
    [Authored] internal float m_AvatarScale = 11;
    [Authored] internal float m_CharacterScale = 0.1f;
    [Authored] internal Animator m_Animator;

    /// <summary>Hidden while nobody is there.</summary>
    [Authored] internal SceneObject m_Shadow = null!;

    /// <summary>Nell on the other side of the fish, where she makes room for guests.</summary>
    [Authored] internal SkeletonGraphic m_NellBeside = null!;

    [Authored] internal CollectionPinataScene m_PinataScene;

    private SkeletonGraphic? m_AvatarAnimation;
    private SkeletonGraphic? m_CharacterGraphic;
    private Character? m_CharacterConfig;
    /// <summary>
    /// Skin that the guest changes into when the prize lands. PopulateWithCharacter sets it before
    /// the walk begins.
    /// </summary>
    private int m_NewCharacterSkin = NoSkin;
    /// <summary>
    /// Null until Started has run, and Burst does nothing while it is null.
    /// </summary>
    private ParticleAtLocation? m_ParticleSpawner;

    /// <summary>Called when a guest has changed skins.</summary>
    public static void CharacterEquipSkinRequestDelegate(bool succeeded, CharacterUpgradeResponse? response)
    {
        if (!succeeded || response is null)
            return;
        // An empty reward list still posts the event, with the type Nothing and the id 0. A failed
        // request posts nothing.
        var first = response.Rewards.FirstOrDefault();
        OnCollectionsRewardGiven.Post(first?.type ?? AwardableItemType.Nothing, first?.refId ?? 0);
    }

    public void PopulateWithAvatar()
    {
        // Makes repeated calls harmless. It also leaves the stage to the guests once
        // PopulateForCharacters has set the field.
        if (m_AvatarAnimation != null)
            return;
        m_Shadow.IsActive = true;
        var avatar = m_AvatarPrefab.CopyUnder(SceneObject);
        avatar.Transform.LocalPosition = default;
        avatar.Transform.LocalScale = new Vector3(m_AvatarScale, m_AvatarScale, 1);
        m_AvatarAnimation = avatar.GetComponent<SkeletonGraphic>();
        ManualAvatarEquipsComponent.InitializeFor(m_AvatarAnimation);
        Play(m_AvatarAnimation, "Idle1");
        SetAvatarAsEquipTarget();
    }

    /// <summary>Shows Nell beside the stage, on which the guests appear.</summary>
    public void PopulateForCharacters()
    {
        m_NellBeside.SceneObject.Parent!.IsActive = true;
        m_AvatarAnimation = m_NellBeside;
    }

    public void SetAvatarAsEquipTarget()
    {
        // The equip manager has one target at a time. The odds window points it at its own figure
        // while dressing her, then calls this to point it back at Nell.
        if (m_AvatarAnimation != null)
            AvatarEquipManager.Instance.SetTarget(m_AvatarAnimation.SceneObject);
    }

    /// <summary>Shows the guest in their current skin. Guests that the player has not met stay away.</summary>
    public void PopulateWithCharacter(Character characterConfig, int skinOverrideId)
    {
        if (CharacterDataUtils.GetCharacterData(characterConfig.id) is not { } data)
            return;
        (m_CharacterConfig, m_NewCharacterSkin) = (characterConfig, skinOverrideId);
        // The player data already contains the new skin, and a base skin is put on at once.
        var old = data.CurrentSkinId == skinOverrideId ? characterConfig.defaultSkin?.id ?? skinOverrideId : data.CurrentSkinId;
        // If the data already names the won skin, the guest arrives in the default one: with
        // current skin 12, won skin 12 and default skin 3, skin 3 is created. Without a default
        // skin, the won skin is used from the start.
        CreateCharacterGraphic(old);
        // Stays hidden until CharacterWalkOnStarted, so that the guest is not seen standing on the
        // stage before the walk.
        SceneNodeView.SetActive(m_CharacterGraphic, false);
        PlayWalkOnAnimation();
    }

    /// <summary>
    /// Replaces the reference but does not destroy the previous graphic, so call
    /// RemoveAllSkeletonGraphics first if a guest is present. Without a config or a skeleton the
    /// field becomes null, which the other methods accept.
    /// </summary>
    public void CreateCharacterGraphic(int skinId)
    {
        var made = m_CharacterConfig is null
            ? null
            : NewCharacterLibraryCharacterView.CreateCharacterGraphic(m_CharacterConfig, skinId, SceneObject);
        m_CharacterGraphic = made == null ? null : made.FindBelow<SkeletonGraphic>(withInactive: true);
        if (m_CharacterGraphic == null)
            return;
        m_CharacterGraphic.Transform.LocalPosition = default;
        Face(Right);
    }

    public void RemoveAllSkeletonGraphics()
    {
        foreach (var graphic in SceneObject.FindAllBelow<SkeletonGraphic>())
        {
            // Nell may be a child of this object too, and she has to survive the change of guests.
            if (graphic == m_AvatarAnimation)
                continue;
            graphic.SceneObject.Destroy();
            // The next guest may already be waiting off-screen.
            if (graphic == m_CharacterGraphic)
                m_CharacterGraphic = null;
        }
    }

    public void PlayWalkOnAnimation() => m_Animator.SetFlag("WalkOn", true);

    public void PlayWalkOffAnimation()
    {
        // Without a guest the flag stays unset, so nothing walks off.
        if (m_CharacterGraphic == null)
            return;
        Face(Right);
        m_Animator.SetFlag("WalkOff", true);
    }

    /// <summary>Makes room for the next guest.</summary>
    public void OnPlayAgain() => PlayWalkOffAnimation();

    public void CharacterWalkOnStarted()
    {
        m_Shadow.IsActive = true;
        SceneNodeView.SetActive(m_CharacterGraphic, true);
        Face(Left);
        Play(m_CharacterGraphic, "Traveling");
    }

    public void CharacterWalkOnFinished()
    {
        // The flag is cleared on arrival so that it can start the walk of the next guest.
        m_Animator.SetFlag("WalkOn", false);
        Face(Right);
        Play(m_CharacterGraphic, "Tap");
        // The flight waits for the guest to arrive. It ends in OnRewardFlyToCharacterFinsihed,
        // which the scene calls.
        m_PinataScene.PlayRewardFlyToCharacterAnimation();
    }

    public void CharacterWalkOffStarted() => Play(m_CharacterGraphic, "Traveling");

    public void CharacterWalkOffFinished()
    {
        m_Animator.SetFlag("WalkOff", false);
        m_Shadow.IsActive = false;
        RemoveAllSkeletonGraphics();
    }

    public void OnPinataHit() => React("CinematicHappy2");

    public void OnPinataBreak() => React("ExcitedJump");

    public void PlayPoofParticleOnAvatar() => Burst(m_AvatarAnimation);

    public void OnRewardFlyToCharacterFinsihed()
    {
        // The old graphic has to go first: the removal spares only Nell and would destroy the
        // newly created guest as well.
        RemoveAllSkeletonGraphics();
        CreateCharacterGraphic(m_NewCharacterSkin);
        Play(m_CharacterGraphic, "Dance1");
        Burst(m_CharacterGraphic);
    }

    protected override void Started() => m_ParticleSpawner = GetComponent<ParticleAtLocation>();

    private static void Play(SkeletonGraphic? graphic, string animation)
    {
        // Not every skeleton needs to have the animation. If it is missing, the graphic keeps what
        // it is playing.
        if (graphic != null && SkeletonUtils.FindAnimation(graphic, animation) is not null)
            SkeletonUtils.Play(graphic, animation, true, null);
    }

    private void React(string animation)
    {
        // Plays the reaction, then hands over to the idle animation. The callback reads the field
        // again when the reaction ends, and Play ignores a null.
        if (m_AvatarAnimation != null)
            SkeletonUtils.Play(m_AvatarAnimation, animation, false, _ => Play(m_AvatarAnimation, "CinematicIdle"));
    }

    private void Face(float direction)
    {
        // A negative X scale mirrors the figure: with a scale of 0.1, Left gives -0.1 and Right
        // 0.1, while the height stays the same.
        if (m_CharacterGraphic != null)
            m_CharacterGraphic.Transform.LocalScale = new Vector3(direction * m_CharacterScale, m_CharacterScale, 1);
    }

    private void Burst(SkeletonGraphic? graphic)
    {
        if (graphic == null || m_ParticleSpawner == null)
            return;
        var place = graphic.Transform.LocalPosition;
        m_ParticleSpawner.PlayParticleAt(place.X, place.Y);
    }
}
