/*
 * Builds the store card that offers the pass: an hourglass, two texts and a buy button, all handed
 * to the base constructor. The factory methods are static because base arguments are evaluated
 * before the instance exists, so user data must be loaded before a card is created.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>The pass among the offers of the store.</summary>
internal sealed class SeasonPassShopCard() : PassShopCard(
    new Node { Size = new Vector2(200, 250), Children = { MakeHourglass() } },
    new Locale("SEASON_PASS") { Style = Styles.Title }, new Locale("SP_OFFER") { Style = Styles.Body }, MakeBuyButton())
{
    private static SeasonPassManager Pass => UserManager.I.userData!.Part<SeasonPassManager>();

    private static BuyButton MakeBuyButton()
    {
        var button = new BuyButton { Name = "BuyPass" };
        SeasonPassOffer.Prepare(button, Pass);
        return button;
    }

    private static SeasonHourglass MakeHourglass()
    {
        var hourglass = new SeasonHourglass { Scale = new Vector2(.8f) };
        // Without season data the hourglass gets end time 0 and the info of season 0, and without
        // bonus dice it gets no die.
        hourglass.Show(Pass.Data?.seasonEndTime ?? 0, SeasonPassManager.Table.GetSeasonInfo(Pass.Data?.seasonNumber ?? 0).bonusDice?.FirstOrDefault());
        return hourglass;
    }
}
