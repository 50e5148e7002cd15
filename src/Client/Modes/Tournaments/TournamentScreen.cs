/*
 * Lets the player choose a place for a tournament. Build lays out the fixed parts: the head with
 * the purse, the title and an empty column for the cards. Initialize fills that column from the
 * configuration, with one card for each arena, and picks the option to propose by what the
 * player's gold can bear. When a card reports that the way to the table has begun, Leave closes
 * the cards to further input until Initialize runs again.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>The places where tournaments are played, each at its own price.</summary>
public sealed class TournamentScreen : BaseModal
{
    private const float Margin = 24;

    /// <summary>The dearest open tournament that the player could lose so many times is proposed to him.</summary>
    private const int TournamentsInPurse = 4;

    /// <summary>
    /// Kept for the life of the modal; Initialize empties and refills it, so the cards must not be
    /// held on to elsewhere.
    /// </summary>
    private readonly Column arenaCards = new() { Left = Margin, Right = Margin, Gap = 13, Align = Align.Stretch };

    /// <summary>The key has just ended turns, and would pay for the next tournament.</summary>
    protected override bool TakesEnter => false;

    protected override void Build()
    {
        // The modal draws its own ground over the full page, and its container catches the pointer
        // so that nothing beneath is hit.
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            CatchesPointer = true,
            Children =
            {
                new Row
                {
                    Left = Margin,
                    Right = Margin,
                    Top = Margin,
                    Gap = 12,
                    Children =
                    {
                        new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back" },
                        new Row
                        {
                            Grow = 1,
                            Gap = 22,
                            Padding = (18, 0, 6, 0),
                            Children =
                            {
                                new ConsumableButton(GameCurrencyType.Gold) { Grow = 1.3f, More = () => OpenStore(StoreType.Gold) },
                                new ConsumableButton(GameCurrencyType.Gem) { Grow = 1, More = () => OpenStore(StoreType.Gem) },
                            },
                        },
                        new IconButton(Icons.ChartBar, static () => ModalManager.I.OpenModal(ModalNames.TournStatsModal)) { Name = "Stats" },
                    },
                },
                new Row
                {
                    Left = Margin,
                    Right = Margin,
                    Gap = 18,
                    Children =
                    {
                        new Sprite("lobby/tournament") { Size = new Vector2(96) },
                        new Column
                        {
                            Grow = 1,
                            Align = Align.Start,
                            Children =
                            {
                                new Locale("TOURNAMENT") { Style = Styles.Title, MaxLines = 1, Shrinks = true },
                                new Locale("TOURN_SENTENCE") { Style = Styles.Small with { Size = 18, LineHeight = 24, Color = Palette.Mist200 }, MaxLines = 2 },
                            },
                        },
                    },
                }.At(98, .2f),
                arenaCards.At(208, .4f),
            },
        });
    }

    /// <summary>
    /// Makes the modal ready for another visit. It must undo what the last one left: Leave has
    /// turned the cards' input off, and without turning it on again no card could be chosen.
    /// </summary>
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (container.Alpha, arenaCards.TakesInput) = (1, true);
        // Old cards go first, or a second visit would show each arena twice.
        arenaCards.Children.Clear();
        // A configuration without options gives an empty list, and so a page without cards.
        var options = ConfigManager.I.GetConfig<TournamentConfig>().tournBetOptions ?? [];
        var open = options.FindAll(static option => !TournArenaCard.IsLocked(option));
        // Relies on the options standing from cheap to dear, since it takes the last that fits.
        // With 10,000 gold and stakes of 1000, 2500 and 5000 it proposes 2500, as 4 * 2500 is just
        // covered. If none fits, or no user is signed in, the first open option is proposed; if
        // none is open, there is no proposal.
        var proposed = open.FindLast(static option => option.betAmount * TournamentsInPurse <= UserManager.I.userData?.gold) ?? open.FirstOrDefault();
        // One card a place; the last option in the table stands for it.
        foreach (var option in options.GroupBy(static option => option.arenaName).Select(static place => place.Last()))
            arenaCards.Children.Add(new TournArenaCard(option, isProposed: option == proposed, Leave));
    }

    /// <summary>The way to the table has begun.</summary>
    private void Leave()
    {
        // Stops a second card from being chosen while the first choice is being carried out.
        arenaCards.TakesInput = false;
        EventManager.I.TriggerEvent(EventType.DisableStart);
    }

    /// <summary>
    /// The store needs the connection: if a network error is shown instead, it is not opened. Both
    /// purse buttons come through here and differ in the section.
    /// </summary>
    private void OpenStore(StoreType section)
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenStoreModal(section, StoreSource.BetModal);
    }
}
