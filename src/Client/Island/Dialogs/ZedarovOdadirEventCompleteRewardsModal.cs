using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>The great treasure. The player has it already; here he sees it and lets it fly into his purse.</summary>
public sealed class ZedarovOdadirEventCompleteRewardsModal : IslandDialog<bool>
{
    private const float OpensAfter = .5f, RewardSeconds = .5f;

    private static readonly Vector2 pictureRoom = new(112, 84);

    private readonly IslandPage page = new();
    private readonly Row rewardsGo = new() { Left = 32, Right = 32, Padding = (18, 26, 18, 24), Align = Align.Start, Surface = new PanelSurface() };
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
        page.Show("ISLAND_YOURS", "ISLAND_ALL_LEVELS", isWon: true, ("XYZ", ZedarovOdadirManager.Table.NumLevels.ToString(CultureInfo.InvariantCulture)));
        rewardsGo.Children.Clear();
        foreach (var reward in ZedarovOdadirManager.Table.EventCompleteRewards ?? [])
        {
            var (amount, name) = (RewardLooks.GetAmount(reward), RewardLooks.GetName(reward));
            rewardsGo.Children.Add(new Column
            {
                Grow = 1,
                Gap = 2,
                Children =
                {
                    RewardLooks.GetPicture(reward, pictureRoom),
                    new Locale(amount == "" ? name : amount) { Style = Styles.Heading, Align = Align.Center, MaxLines = 1, Shrinks = true },
                    new Locale(amount == "" ? "" : name) { Style = Styles.Small, Align = Align.Center, MaxLines = 1, Shrinks = true },
                },
            });
        }
        rewardsGo.Scale = take.Scale = Vector2.Zero;
        new Sequence().Wait(OpensAfter).Call(() =>
        {
            page.OpenChest();
            AudioManager.I.PlayEffect(AudioClipNames.giftBoxRewards);
        }).Wait(.2f).Append(rewardsGo.ScaleTo(1, RewardSeconds).With(Eases.OutBack)).Append(take.ScaleTo(1, .25f).With(Eases.OutBack)).For(this);
    }

    private void OnTapToClaim()
    {
        if (isTaken)
            return;
        isTaken = true;
        var pictures = rewardsGo.Children.Select(static cell => cell.WorldPosition).ToArray();
        ModalManager.I.OpenHudAnimModal(
            [.. (ZedarovOdadirManager.Table.EventCompleteRewards ?? []).Zip(pictures, RewardLooks.GetFlight).Where(static flight => flight.grant > 0)], CloseModal, failureCallback: CloseModal);
    }
}
