using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// The money goes from hand to hand, and everything else that the game has brought is counted. The purse holds all of it already.
public sealed partial class GameEndScreen
{
    private const float PotSeconds = .4f, FlightSeconds = 1.5f;

    private const int MostFigures = 5, MostCards = 2;

    private Figure? goldFigure;
    private IReadOnlyList<EndNews> smallNews = [];
    private List<Node> waitingCards = [];

    private GameOutcome Outcome => new(gameEnd, gameConfiguration, selfWon);

    /// <summary>Both players had put something in.</summary>
    private bool HasPot => gameConfiguration is { isRemoteGame: true, IsOnboardingMode: false, roomCost: > 0 };

    /// <summary>What the user has won or lost. First games cost nothing and still bring their prize.</summary>
    private long Gold => selfWon ? gameEnd.coinsWon : HasPot ? -PaidBefore - gameEnd.coinsLost : 0;

    /// <summary>What the loser had paid before the end: the stake, unless he had a ticket, and what doubles have added to it.</summary>
    private long PaidBefore => gameData.betPool - (!selfWon && Manager.isTicketGame ? gameConfiguration.roomCost : 0);

    /// <summary>The loser of a gammon pays more into the pot; then the pot goes to the winner.</summary>
    private void AppendCoins(Sequence sequence)
    {
        pot.Scale = Vector2.Zero;
        scoreText.Alpha = HasPot ? 0 : 1;
        if (!HasPot)
        {
            sequence.Wait(HeaderSeconds / 2);
            return;
        }
        var (winner, loser) = selfWon ? (selfProfile, opponentProfile) : (opponentProfile, selfProfile);
        var inPot = gameConfiguration.GetWinAmount(gameData.betPool, WinType.Normal);
        var won = gameConfiguration.GetWinAmount(gameData.betPool, gameEnd.winType);
        loser.ShowCoins(-PaidBefore);
        potText.Text = NumberFormatter.ToSimpleK(inPot);
        sequence.Wait(HeaderSeconds).Append(pot.ScaleTo(1, PotSeconds).With(Eases.OutBack));
        if (won > inPot)
            sequence.Call(() => MoveCoins(loser.CoinIcon, potCoins, share =>
            {
                loser.ShowCoins(-PaidBefore - (long)(gameEnd.coinsLost * share));
                potText.Text = NumberFormatter.ToSimpleK(inPot + (long)((won - inPot) * share));
            })).Wait(FlightSeconds);
        sequence.Call(() => MoveCoins(potCoins, winner.CoinIcon, share =>
            {
                potText.Text = NumberFormatter.ToSimpleK(won - (long)(won * share));
                winner.ShowCoins((long)(won * share));
            }))
            .Wait(FlightSeconds)
            .Append(pot.ScaleTo(0, PotSeconds).With(Eases.InBack))
            .Append(scoreText.FadeTo(1, PotSeconds / 2));
    }

    /// <summary>Lets coins fly, and says after each what share of the money has arrived.</summary>
    private void MoveCoins(Node from, Node to, Action<float> arrived)
    {
        if (skipWholeAnimation)
            arrived(1);
        else
            new CoinStream { Seconds = .4f, StartScale = 1.2f, EndScale = .8f, Fan = 20, Landed = number => arrived((float)number / CoinStream.Coins) }
                .Fly(coinLayer, from.WorldPosition, to.WorldPosition);
    }

    private void ShowSummary()
    {
        summary.Clear();
        summary.LevelProgress.Active = !IsWatched && gameConfiguration.IsValidModeForXp() && User != null;
        ShowReason();
        if (!gameConfiguration.isRemoteGame)
        {
            summary.Add(new Figure(new("checkers"), "BORNE_OFF", $"{BorneOff(selfPlayer)} : {BorneOff(opponentPlayer)}"));
            summary.Add(new Figure(new("diceIcon0"), "PIPS_TO_GO", $"{selfPlayer.GetPipCount()} : {opponentPlayer.GetPipCount()}"));
            return;
        }
        if (IsWatched)
            return;
        if (purse.Active)
            summary.Add(goldFigure = Figure.Change("gold/2", "GOLD", Gold, Palette.Brass300));
        foreach (var figure in GameEnding.GatherFigures(Stage, Outcome, selfPlayer).Where(static figure => figure.Change != 0))
            summary.Add(Figure.Change(figure.Picture, "", figure.Change));
        foreach (var news in smallNews.Take(MostFigures - summary.Figures.Count()))
            summary.Add(new Figure(new($"lobby/{news.Thing}"), news.Title, news.Gain));
    }

    private void AppendSummary(Sequence sequence)
    {
        sequence.Append(selfProfile.DisappearInfo()).Join(opponentProfile.DisappearInfo());
        foreach (var figure in summary.Figures)
            sequence.Append(figure.Appear());
        if (selfWon && purse.Active)
            sequence.Call(FillPurse);
        if (summary.LevelProgress.Active)
            sequence.Append(summary.LevelProgress.Add(User!.xp - gameEnd.xp, gameEnd.xp));
        sequence.Call(() => cards.Children.Add(waitingCards));
    }

    /// <summary>There is room for them from the start, so that nothing jumps when they come.</summary>
    private void PrepareCards()
    {
        cards.Children.Clear();
        (var large, smallNews) = GameEnding.Divide(gameConfiguration.isRemoteGame && !IsWatched ? GameEnding.GatherNews(Stage, Outcome) : [], MostCards);
        waitingCards = [.. large.Select(static news => new EndCard(news) { Grow = 1 })];
        MakeRoomForCards(waitingCards.Count > 0);
    }

    /// <summary>What was won goes to what the user has.</summary>
    private void FillPurse()
    {
        var (gold, landed) = (User!.gold, 0);
        if (skipWholeAnimation)
        {
            ShowPurse(gold);
            return;
        }
        AnimationManager.I.ShowItemCreditAnim(
            static () => new Sprite("coin") { Size = new Vector2(40) }, purse, goldFigure!.Picture.WorldPosition, CoinStream.Coins, new(),
            () => ShowPurse(gold - gameEnd.coinsWon + gameEnd.coinsWon * ++landed / CoinStream.Coins));
    }

    private void ShowPurse(long gold) => purse.Text = NumberFormatter.ToSimpleK(gold);

    private int BorneOff(PlayerData player) => gameData.GetBearingOffData(player.index).Count;
}
