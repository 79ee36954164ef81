using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Slots for choosing the boosts of a shift.</summary>
/// <param name="scale">Scale of the pane that holds them; it keeps numbers and explanations at their usual size.</param>
internal sealed class BoostSlots(BundleDraft bundle, Artwork kit, Artwork signs, float scale = 1)
{
    public const float Size = 104;

    /// <summary>Parts of a slot, and the states in which they are visible.</summary>
    private static readonly (string Part, PurchasableState[] States)[] s_SlotParts =
    [
        ("Plain", [PurchasableState.ReadyToRefill, PurchasableState.ReadyToUse]),
        ("Chosen", [PurchasableState.Selected]),
        ("Locked", [PurchasableState.Locked]),
        ("Icon", [PurchasableState.ReadyToRefill, PurchasableState.ReadyToUse, PurchasableState.Selected]),
        ("Count", [PurchasableState.ReadyToUse, PurchasableState.Selected]),
        ("Plus", [PurchasableState.ReadyToRefill]),
        ("Price", [PurchasableState.ReadyToRefill]),
        ("Tick", [PurchasableState.Selected]),
    ];

    /// <summary>Adds a row for three boosts, or four in levels that offer so many.</summary>
    /// <param name="x">Middle of the row.</param>
    public void AddRow(Pane pane, float x, float y)
    {
        const int count = 4;
        const float way = 138;
        var row = pane.Point("Row", x, y);
        for (var i = 0; i < count; i++)
            Add(row.Point($"Boost {i + 1}", (i - 1) * way, 0), i);
        var view = row.Object.AddComponent<BoostRow>();
        view.m_LastSlot = row.Object.FindAllBelow<BoostPackageSlot>(withInactive: true)[^1];
        view.m_Place = row.Transform.AnchoredPosition;
        view.m_FullPlace = view.m_Place - new Vector2(way / 2, 0) * Pane.Unit;
        view.m_LastSlot.SceneObject.IsActive = false;
    }

    /// <param name="index">Index among the boosts that the level offers.</param>
    /// <param name="showsPrice">
    /// Whether a boost that has run out shows its price, and every slot the effect below it.
    /// </param>
    public void Add(Pane middle, int index, bool showsPrice = false)
    {
        var tile = middle.Middle("Slot", Size, Size);
        var slot = middle.Object.AddComponent<BoostPackageSlot>();
        slot.m_PackageIndex = index;
        slot.m_Button = tile.AsButton();
        slot.m_Button.SceneObject.GetComponent<ButtonAdv>()!.m_ScaleTarget = tile.Object;
        var parts = s_SlotParts.ToDictionary(
            part => part.Part, part => tile.Point(part.Part, Size / 2, Size / 2).With(signs));
        var plain = parts["Plain"].Picture("boost-slot", 0, 0);
        parts["Chosen"].Picture("boost-slot-chosen", 0, 0);
        parts["Locked"].Picture("boost-slot-locked", 0, 0);
        AddNext(parts["Locked"], slot);
        slot.m_OpensLabel = AddOpens(parts["Locked"].With(kit));
        if (showsPrice)
        {
            slot.m_Price = AddPrice(parts["Price"].With(kit));
            slot.m_Effect = middle.Label("Nothing burns", TextStyle.Caption.Centred, new Rect(-102, 74, 204, 52));
            slot.m_Effect.Block.Vertical = VerticalAlignment.Top;
        }
        parts["Plus"].Picture("boost-slot-plus", 44, showsPrice ? -44 : 44);
        parts["Tick"].Picture("boost-slot-tick", 44, -44);
        var view = slot.m_Purchasable;
        view.m_Icon = parts["Icon"].Middle("Picture", 88, 88).Object.AddComponent<Image>();
        (view.m_Icon.KeepsAspect, view.m_Icon.TakesRays, view.m_Icon.IsEnabled) = (true, false, false);
        if (showsPrice)
            view.m_Tile = plain;
        view.m_OwnedQuantityText = parts["Count"].With(kit).Point("Number", 58, 30, 1 / scale).Pill("2", 0, 0);
        view.m_Animator = AddSlotStates(tile, index);

        // Easy to hit from outside, without taking clicks from the tile.
        var info = middle.Part("Info", new Rect(-86, -86, 56, 56));
        info.With(kit).Picture("info-mark", 39, 39);
        info.AsButton().onTapped.Calls(slot, s => s.OnInfoButtonPressed);
        slot.m_InfoButton = info.Object;
        // Above the slots, so that each can be clicked while one is explained.
        const float width = 232, height = 108, above = 68;
        var bubble = middle.Point("Info text", 0, -above, 1 / scale)
            .Part("Says", new Rect(-width / 2, -height, width, height));
        bubble.Fill("bubble");
        bubble.With(kit).Picture("bubble-tip", width / 2, height);
        bubble.Object.AddComponent<AndroidBackButtonHandler>().onBackButtonTapped.Calls(slot, s => s.OnInfoBubblePressed);
        slot.m_InfoLabel =
            bubble.Label("Nothing burns for a whole shift.", TextStyle.Small.Centred, new Rect(8, 6, width - 16, 90));
        (slot.m_InfoBubble, bubble.Object.IsActive) = (bubble.Object, false);
    }

    /// <summary>Adds the purchase of a boost that has run out, for a screen with slots.</summary>
    public void AddPurchase(Pane screen)
    {
        var layer = screen.Layer("Purchase").Object;
        var (info, question) = (BundleInfoTemplate.Make(bundle, kit), PurchaseConfirmTemplate.Make(kit));
        foreach (var window in new[] { info, question })
        {
            window.SetParent(layer, keepWorld: false);
            window.IsActive = false;
        }
        var modal = info.GetComponent<BundleInfoModal>()!;
        modal.m_ConfirmModal = question.GetComponent<PurchaseConfirmModal>();
        foreach (var slot in screen.Object.FindAllBelow<BoostPackageSlot>(withInactive: true))
            slot.m_PurchaseModal = modal;
    }

    /// <summary>Adds the boost that the slot will hold, with a small lock, and a large one for when that is not known.</summary>
    private static void AddNext(Pane tile, BoostPackageSlot slot)
    {
        slot.m_UnknownBoost = tile.Picture("boost-slot-lock", 0, 0).SceneObject;
        var next = tile.Point("Next", 0, 0);
        slot.m_NextBoost = next.Middle("Picture", 80, 80).Object.AddComponent<Image>();
        (slot.m_NextBoost.KeepsAspect, slot.m_NextBoost.TakesRays, slot.m_NextBoost.IsEnabled) = (true, false, false);
        slot.m_NextBoost.Colour = LockedTint.For(true);
        next.Picture("boost-slot-lock", 34, -28, 0.6f);
    }

    private static Label AddOpens(Pane tile)
    {
        const float width = 138, height = 32;
        var chip = tile.Part("Opens", new Rect(-width / 2, 26, width, height));
        chip.Fill("chip");
        return chip.Label("at level 7", TextStyle.Caption.Centred, new Rect(6, 0, width - 12, height));
    }

    private static PriceDisplay AddPrice(Pane tile)
    {
        const float width = 96, height = 36;
        var chip = tile.Part("Chip", new Rect(-width / 2, 34, width, height));
        chip.Fill("chip");
        var price = chip.Object.AddComponent<PriceDisplay>();
        price.m_PriceLabel = chip.Label("300", TextStyle.Number with { Size = 22 }, new Rect(6, 0, width - 12, height));
        return price;
    }

    private Animator AddSlotStates(Pane tile, int index)
    {
        var animator = tile.Object.AddComponent<Animator>();
        var states = new AnimatorData();
        foreach (var state in s_SlotParts.SelectMany(part => part.States).Distinct())
        {
            var clip = new ClipDraft(tile.Object);
            foreach (var (part, seen) in s_SlotParts)
            {
                var shown = tile.Object.FindChild(part)!;
                if (!seen.Contains(state))
                    clip.Scale(shown, (0, 0));
                else if (part is "Tick" or "Plus" or "Price")
                    clip.Scale(shown, (0, 0), (120, 1.15f), (200, 1));
                else
                    clip.Scale(shown, (0, 1));
            }
            states.AddState(state.ToString(), clip.Finish(200));
        }
        animator.Data = bundle.Add($"boost_slot_{index + 1}_clips", states);
        return animator;
    }
}
