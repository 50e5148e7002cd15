using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>Sells the pass for the season that runs.</summary>
public sealed class SeasonPassPurchaseModal : BaseModal
{
    private readonly SeasonHourglass hourglass = new() { IgnoreLayout = true, Top = -216, Scale = new Vector2(.86f) };
    private readonly CountDownTimer countDownTimer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN", autoFormat = false, unitCounts = 2 } };
    private readonly Row contents = new() { Gap = 6, Padding = (10, 16), Align = Align.Start, Surface = new WellSurface(18) };

    /// <summary>A player who had the pass of the last season begins this one with points.</summary>
    private readonly Locale carried = new() { Style = Styles.Label, Align = Align.Center, Balances = true };
    private readonly Row discount = new() { Justify = Align.Center };
    private PurchaseWatch purchases = null!;
    private readonly BuyButton buyButton = new() { Name = "Buy", Height = 72, MinWidth = 280, Format = ButtonSize.Large };

    private static SeasonPass Pass => UserManager.I.userData!.Part<SeasonPass>();

    protected override void Build() => Children.Add([purchases = new PurchaseWatch(), container = new DialogFrame
    {
        Shines = true,
        Padding = (32, 96, 32, 32),
        Closes = CloseModal,
        Children =
        {
            hourglass,
            new IconButton(Icons.InformationVariant, SeasonInfoSheet.Open) { Name = "Info", Start = 14, Top = 14, IgnoreLayout = true },
            new Locale("SEASON_PASS") { Style = Styles.Title with { Size = 38, LineHeight = 44 }, Align = Align.Center },
            new Locale("SP_OFFER") { Style = Styles.Label, Align = Align.Center, Balances = true },
            new Locale("SP_ALL_SEASON") { Style = Styles.Body, Align = Align.Center, Balances = true },
            contents,
            carried,
            countDownTimer,
            discount,
            new DialogButtons { Children = { buyButton } },
        },
    }]);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassDataUpdate] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (!Pass.IsPurchasable)
        {
            CloseModal();
            return;
        }
        var season = Pass.Data!;
        countDownTimer.TimeUp = CloseModal;
        countDownTimer.StartTimer(season.seasonEndTime);
        hourglass.Show(season.seasonEndTime, SeasonPass.Table.GetSeasonInfo(season.seasonNumber).bonusDice?.FirstOrDefault());
        contents.Children.Clear();
        contents.Children.Add(SeasonPassOffer.GetContents(Pass));
        carried.Active = season.HaveLastPaidCarryPoints;
        carried.SetLocaleText("SP_CARRIED", ("NMBR", NumberFormatter.ToSimpleK(SeasonPass.Table.PaidCarryPoints)));
        SeasonPassOffer.Prepare(buyButton, Pass);
        SeasonPassOffer.ShowDiscount(discount, Pass);
        purchases.Follow(data, buyButton.packageId);
    }
}
