/*
 * Offers the season pass in a popup whose frame and buying come from PackBasedHeroPopup. FindPack
 * gathers the rewards, the end time and the package, or gives null when the pass cannot be bought;
 * SetupHeroPackUi then fills the hourglass, the carried points, the price and the discount. These
 * are read once, so the popup closes when the season's data changes.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>Sells the pass for the season that runs.</summary>
public sealed class SeasonPassPurchaseModal : PackBasedHeroPopup
{
    private readonly SeasonHourglass hourglass = new() { IgnoreLayout = true, Top = -216, Scale = new Vector2(.86f) };

    /// <summary>A player who had the pass of the last season begins this one with points.</summary>
    private readonly Locale carried = new() { Style = Styles.Label, Align = Align.Center, Balances = true };
    private readonly Row discount = new() { Justify = Align.Center };

    private static SeasonPassManager Pass => UserManager.I.userData!.Part<SeasonPassManager>();

    protected override Node Hero => hourglass;

    protected override (string, string, string) Words => ("SEASON_PASS", "SP_OFFER", "SP_ALL_SEASON");

    /// <summary>
    /// The same two nodes that SetupHeroPackUi fills, and hides when they have nothing to tell.
    /// </summary>
    protected override IEnumerable<Node> Reasons => [carried, discount];

    /// <summary>
    /// IsPurchasable is true only with season data present, which is why Data can be read here
    /// without a test.
    /// </summary>
    protected override PackBasedHeroPopupData? FindPack() =>
        Pass.IsPurchasable ? new(SeasonPassOffer.GetContents(Pass), Pass.Data!.seasonEndTime, SeasonPassOffer.GetPack(Pass)) : null;

    protected override void Build()
    {
        base.Build();
        // Comes after base.Build, since it adds to the container.
        container.Children.Add(new IconButton(Icons.InformationVariant, SeasonInfoSheet.Open) { Name = "Info", Start = 14, Top = 14, IgnoreLayout = true });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Also comes when the VIP club's points are credited, not just when the server sends a
        // season.
        eventsToListen[EventType.SeasonPassDataUpdate] = _ => CloseModal();
    }

    protected override void SetupHeroPackUi(PackBasedHeroPopupData pack)
    {
        base.SetupHeroPackUi(pack);
        // Rests on FindPack having found a pack, and so a season.
        var season = Pass.Data!;
        hourglass.Show(season.seasonEndTime, SeasonPassManager.Table.GetSeasonInfo(season.seasonNumber).bonusDice?.FirstOrDefault());
        carried.Active = season.HaveLastPaidCarryPoints;
        carried.SetLocaleText("SP_CARRIED", ("NMBR", NumberFormatter.ToSimpleK(SeasonPassManager.Table.PaidCarryPoints)));
        SeasonPassOffer.Prepare(BuyButton, Pass);
        SeasonPassOffer.ShowDiscount(discount, Pass);
    }
}
