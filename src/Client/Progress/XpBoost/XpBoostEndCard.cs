/*
 * Builds the card that shows the lamp at the end of a game, in three forms: super boost, running
 * streak, or a streak that a loss has ended. For chooses the form from the game's experience and
 * the manager's state, so OnGameEnd must have counted the game before. Begin turns the lamp from
 * the former streak to the new one and, after a loss, may make the offer; Revive then pays for it
 * through a server request.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>The lamp burns brighter after a win and goes out with a loss. Gems light it again.</summary>
internal sealed class XpBoostEndCard : StreakCard
{
    private const float FullWidth = 176, WidthBesidesButton = 112;

    private readonly string? game;
    private readonly int streak;
    private readonly BoostLamp lamp;
    private readonly Label factor = new() { Style = Styles.Heading with { Color = Palette.Sky300 } };
    private readonly Locale detail = new() { Style = Styles.Small, MaxLines = 2, Shrinks = true, MaxWidth = FullWidth };

    private XpBoostEndCard(string? game, int before, int streak)
    {
        (this.game, this.streak) = (game, streak);
        lamp = new BoostLamp(.42f, before);
        Fill(lamp, new Column { Align = Align.Start, Children = { factor, detail } });
    }

    /// <summary>Null if the game was neither boosted nor the end of a streak.</summary>
    public static Node? For(GameOutcome game)
    {
        if (!game.Config.IsXpBoostApplicable() || XpBoostLooks.Boost is not { } boost)
            return null;
        var result = game.Result;
        // The ratio of the two amounts is the factor that was applied: 150 over 100 gives 1.5. The
        // test for more than 0 guards the division, and the cast keeps its fraction.
        if (result.xp > result.xpWithBetXpMul && result.xpWithBetXpMul > 0)
            return ForBoost(boost, result.roomSummary, (float)result.xp / result.xpWithBetXpMul, result.wasXPBoostLiveAtStart);
        // This asks less than CanRevive, which also wants enough time before the event ends. Close
        // to the end the card still appears, but Begin then shows LAMP_OUT without an offer.
        return result.wasXPBoostLiveAtStart && boost.Data.canRecover && boost.IsXpBoostEventActive() && !boost.IsSuperBoostActive()
            ? new XpBoostEndCard(result.roomSummary, boost.Data.previousWinStreak, 0)
            : null;
    }

    protected override void Begin()
    {
        lamp.TurnTo(streak);
        // A card with a streak got its texts in ForBoost; the rest is for a lamp that went out.
        if (streak > 0 || XpBoostLooks.Boost is not { } boost)
            return;
        detail.SetLocaleText(boost.CanRevive() ? "LIGHT_AGAIN" : "LAMP_OUT");
        if (!boost.CanRevive())
            return;
        detail.MaxWidth = WidthBesidesButton;
        Offer(boost.GetRevivingGems());
    }

    protected override void Revive()
    {
        if (XpBoostLooks.Boost is not { } boost || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        var price = boost.GetRevivingGems();
        if (!UserManager.I.userData!.IsGemSufficient(price))
        {
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.XpBoostRecoverButton);
            return;
        }
        SetAsked(true);
        new Request<XpBoostStreakRevive>(UserPayloadURI.GetXPBoostStreakRevive, new XpBoostStreakReviveMessage
        {
            Payload = new() { streakToRevive = boost.Data.previousWinStreak, revivingGems = price, roomSummary = game },
        })
        {
            IsGood = static answer => answer.errorCode == 0,
            Done = answer =>
            {
                // The manager takes the streak from the same answer in its own handler, so just
                // the card changes here: the text regains the width that the button took, and the
                // lamp turns to the streak in the answer.
                EndOffer();
                detail.MaxWidth = FullWidth;
                lamp.TurnTo(answer.streakToRevive);
                ShowStreak(answer.streakToRevive);
            },
            Failed = () => SetAsked(false),
            IsRepeated = true,
        }.Send(this);
    }

    /// <summary>A game that began before the event tells by its experience how long the streak was.</summary>
    private static XpBoostEndCard ForBoost(XpBoost boost, string? game, float applied, bool counts)
    {
        if (applied == XpBoostLooks.SuperFactor)
        {
            var super = new XpBoostEndCard(game, XpBoostLooks.Levels, XpBoostLooks.Levels);
            super.factor.Text = XpBoostLooks.Times(XpBoostLooks.SuperFactor);
            super.detail.SetLocaleText("XP_BOOST");
            return super;
        }
        // If the boost was live at the start, the streak already holds this win: a streak of 2
        // turns the lamp from 1 to 2. Otherwise the game did not count, the streak is looked up
        // from the factor, and the lamp starts where it ends.
        var streak = counts ? boost.Data.eventWinStreak : ConfigManager.I.GetConfig<XpBoostConfig>().GetStreakFromMultiplier(boost.Data.currentEventID, applied);
        var card = new XpBoostEndCard(game, counts ? streak - 1 : streak, streak);
        card.ShowStreak(streak);
        return card;
    }

    private void ShowStreak(int wins)
    {
        factor.Text = XpBoostLooks.TimesFor(wins);
        XpBoostLooks.ShowWins(detail, wins);
    }
}
