/*
 * Celebrates the finished event and sends its currencies flying to the purse. Initialize fills the
 * page and the prizes, hides prizes and button by scaling them to zero, and starts a sequence that
 * brings them in. A tap on the button starts the flights, and the dialog closes when they end or
 * fail.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>The great treasure. The player has it already; here he sees it and lets it fly into his purse.</summary>
public sealed class ZedarovOdadirEventCompleteRewardsModal : IslandDialog<bool>
{
    private const float OpensAfter = .5f, RewardSeconds = .5f;

    private readonly IslandPage page = new();
    private readonly IslandPrizes rewardsGo = new();
    private readonly Button take = new("TAKE_IT_ALL") { Name = "Take", Left = 32, Right = 32, Height = 84, Format = ButtonSize.Large, Glows = true };
    private bool isTaken;

    protected override void Build()
    {
        (isFullScreenModal, stubborn) = (true, true);
        take.Clicked += OnTapToClaim;
        Children.Add(container = new Node { Inset = 0, Surface = NightRoom.Festive, CatchesPointer = true, Children = { page, rewardsGo.At(664, .6f), take.At(940, .85f) } });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        isTaken = false;
        page.Show("ISLAND_YOURS", "ISLAND_ALL_LEVELS", isWon: true, ("XYZ", ZedarovOdadirManager.Table.NumLevels));
        rewardsGo.Show();
        rewardsGo.Scale = take.Scale = Vector2.Zero;
        // The chest opens at .5 seconds, the prizes grow from .7 to 1.2, and the button follows
        // until 1.45.
        new Sequence().Wait(OpensAfter).Call(() =>
        {
            page.OpenChest();
            AudioManager.I.PlayEffect(AudioClipNames.giftBoxRewards);
        }).Wait(.2f).Append(rewardsGo.ScaleTo(1, RewardSeconds).With(Eases.OutBack)).Append(take.ScaleTo(1, .25f).With(Eases.OutBack)).For(this);
    }

    private void OnTapToClaim()
    {
        // A second tap would start the flights again.
        if (isTaken)
            return;
        isTaken = true;
        // Failure closes too, because whoever awaits this dialog goes on only once it is closed.
        ModalManager.I.OpenHudAnimModal(rewardsGo.Flights, CloseModal, failureCallback: CloseModal);
    }
}
