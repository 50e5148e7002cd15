/*
 * Lays out the modal for one set of dice and brings it up to date. Build makes the frame and
 * connects the buttons to the actions in the other half of the class, while the constructor adds
 * the arrows. UpdateUI then derives everything visible from the dice field; it runs when other
 * dice are shown, on events about dice and offers, and as the callback of the requests. It can
 * therefore run at any time and must leave no trace of the state before.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

public sealed partial class DiceCollectionModal
{
    private const float LockedAlpha = .5f;

    private readonly Locale diceName = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Sprite diceIcon = new() { Size = new Vector2(250, 200) };
    private readonly Row diceFaces = new() { Gap = 16, Justify = Align.Center, Height = 84 };
    private readonly Locale source = new() { Style = Styles.Body, Align = Align.Center };
    private readonly Button useBtn = new("USE_DICE") { Height = 68, MinWidth = 280 };
    private readonly Button priceBtn = new() { Height = 68, MinWidth = 220, Art = new Sprite("gem") { Size = new Vector2(32) } };
    private readonly Button sourceBtn = new("GET_IT") { Height = 68, MinWidth = 280 };
    private readonly IconButton leftArrow, rightArrow;

    public DiceCollectionModal()
    {
        // The arrow fields are readonly and so can be set only here, not in Build. The container
        // they are added to is created by Build, which must have run by now.
        leftArrow = new Arrow(Icons.ChevronLeft, () => Browse(-1)) { Name = "Previous", Start = 24, Top = 190, IgnoreLayout = true };
        rightArrow = new Arrow(Icons.ChevronRight, () => Browse(1)) { Name = "Next", End = 24, Top = 190, IgnoreLayout = true };
        container.Children.Add([leftArrow, rightArrow]);
    }

    protected override void Build()
    {
        useBtn.Clicked += Use;
        priceBtn.Clicked += Buy;
        sourceBtn.Clicked += OpenSource;
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                diceName,
                new Row { Justify = Align.Center, Padding = (0, 12), Children = { diceIcon } },
                diceFaces,
                source,
                new DialogButtons { Children = { useBtn, priceBtn, sourceBtn } },
            },
        });
    }

    private void UpdateUI()
    {
        // Offers come and go while it is open.
        dice = dice with { Offer = CollectionOffers.Collect(static offer => offer.Dice).GetValueOrDefault(dice.Id) };
        diceName.SetLocaleText(dice.Name);
        diceIcon.PictureName = dice.Picture;
        // The faces are made anew each time, so the old ones have to go first or they would pile
        // up.
        diceFaces.Children.Clear();
        for (var face = 1; face <= 6; face++)
            diceFaces.Children.Add(MakeFace(face));
        // Dice in use count as there even if they are not marked as owned.
        var isMissing = !dice.IsOwned && !dice.IsActive;
        source.SetLocaleText(isMissing ? dice.Offer?.Note ?? "" : "");
        // Reads the text just set, so it has to come after it. Without a note the line takes no
        // part.
        source.Active = source.Text != "";
        priceBtn.Active = isMissing && dice.Gems > 0;
        // Buy disables the button while its request runs; this makes it usable again.
        priceBtn.Interactable = true;
        priceBtn.Text = $"{dice.Gems}";
        sourceBtn.Active = isMissing && !priceBtn.Active && dice.Offer?.Open != null;
        // Just one of the three buttons shows. Missing dice with a price get the price, missing
        // ones without a price but with an offer to open get the way there. Everything else gets
        // this button, even missing dice with neither, for which the next line disables it.
        useBtn.Active = !priceBtn.Active && !sourceBtn.Active;
        useBtn.Interactable = dice is { IsOwned: true, IsActive: false };
    }

    private Node MakeFace(int face)
    {
        // Value holds the progress of the whole set, and the faces are asked for by the numbers 1
        // to 6.
        var isThere = DiceData.IsFaceUnlocked(face, dice.Value);
        var picture = new Node
        {
            Size = new Vector2(BoardPlan.DieSize),
            Children = { new Sprite(Addresses.GetDiceFaceAddress(dice.Id, face)) { Inset = 0, Alpha = isThere ? 1 : LockedAlpha } },
        };
        // The lock is a child of the face's node and not of its faded sprite, and hangs 12 below
        // the edge.
        if (!isThere)
            picture.Children.Add(new Sprite(Icons.Lock) { Size = new Vector2(24), Tint = Palette.Ivory100, Bottom = -12 });
        return picture;
    }

    /// <summary>Comes back with the next dice.</summary>
    private sealed class Arrow(Picture glyph, Action turn) : IconButton(glyph, turn)
    {
        /// <summary>Whoever leafs on clicks on.</summary>
        public override double? TimeToNotice => 0;
    }
}
