/*
 * Registers gallery samples of checker medals, the medal counter, ammo and meters. Each makes a
 * SampleTable whose callback sets up the board. Where checkers are needed Lay comes first, since
 * Mark and the counter look them up by seat and number. The callbacks also write to shared
 * managers such as GameManager.I, and do so before the calls that show this data.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>What features show at the table.</summary>
internal sealed class MarkSamples : IContent
{
    private const string Plane = "modes/tokens/plane", Car = "modes/tokens/car", Paw = "modes/tokens/paw";

    public void AddTo(Catalog catalog)
    {
        catalog.Sample("marks/board", static () => new SampleTable(static (_, board) =>
        {
            Lay(board);
            Mark(board, 0, [Paw], 2, 5, 7);
            Mark(board, 1, [Plane], 1, 4, 8);
            // Medals are set as a whole list, so a checker with two gets both in one call; a
            // second Mark would replace the first.
            Mark(board, 1, [Plane, Car], 3);
            Mark(board, 1, [Plane, Car, Paw], 6);
        }));
        // The medal is in the air after 1.5 seconds, and the counter gone after 3.
        catalog.Sample("marks/counter", static () => new SampleTable(static (_, board) =>
        {
            Lay(board);
            Mark(board, 1, [Plane], 1, 4);
            GameManager.I.gameConfiguration!.roomCost = GameManager.I.gameData!.betPool = 50_000;
            EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
            board.SetProbabilityMeter(new() { WinRate = .72f });
            WaitlistManager.I.Resume();
            // CollectAll opens the counter at 12 and stores 13 as the score. It does not ask for
            // the mark's Score, so a Picture is enough, and the finder hands it checker 14 though
            // Mark gave that one no medal. The call comes after one second, and the flight takes
            // half a second more.
            board.After(1, () => board.markCounter.CollectAll(TokenSpecialAttribute.LiveOpsRace, new() { Picture = static () => Plane }, () => [board.GetTokenHandler(1, 14)!], 12, 13));
        }));
        catalog.Sample("marks/meters", static () => new SampleTable(static (_, board) =>
        {
            Lay(board);
            var game = GameManager.I.gameData!;
            game.selfAmmoData = new()
            {
                [1] = [new() { ammoType = AmmoType.ReroZurer, units = 1 }],
                [9] = [new() { ammoType = AmmoType.VadavariRero, units = 1 }],
                [12] = [new() { ammoType = AmmoType.ReroZurer, units = 3 }],
            };
            // AmmoPieces reads selfAmmoData, so it is filled beforehand. Of these pieces only the
            // one with 3 units shows its number.
            board.ShowAmmo();
            Sit(game, board);
            board.meters!.Children.Add([Dice(), Propeller()]);
        }));
        catalog.Sample("marks/many meters", static () => new SampleTable(static (_, board) => board.meters!.Children.Add([Dice(), Propeller(), Dice()])));
    }

    private static void Lay(GameBoard board) => SampleBoard.Make([6, 6, 6, 5, 5, 5, 4, 4, 3, 2], [8, 8, 7, 6, 6, 6, 6, 5, 5, 5, 4, 4, 4, 2, 2], [6, 4], seat: 1, board);

    /// <summary>The user has all that a game against people shows of him.</summary>
    private static void Sit(GameData game, GameBoard board)
    {
        UserManager.I.userData = new UserData(new UserPayload { coins = 12400, gems = 85 });
        GameManager.I.gameConfiguration!.gameMode = GameMode.Public;
        board.GetPlayerHandler(1).Initialize(game.GetPlayer(1)!);
    }

    private static void Mark(GameBoard board, int seat, string[] medals, params int[] checkers)
    {
        foreach (var checker in checkers)
            board.GetTokenHandler(seat, checker)!.Medals = medals;
    }

    /// <summary>
    /// Three pieces give 3 % 5 = 3, so it reads 3/5 with +2 on the badge; at five it would start
    /// again at 0/5.
    /// </summary>
    private static Meter Dice()
    {
        var meter = new Meter("events/icons/dice", static pieces => new(pieces % 5, 5, Reward: 2));
        meter.Show(3);
        return meter;
    }

    /// <summary>
    /// One piece of four: it reads 1/4 with +1 on the badge.
    /// </summary>
    private static Meter Propeller()
    {
        var meter = new Meter("events/icons/propeller", static pieces => new(pieces % 4, 4, Reward: 1)) { Color = Palette.Sky300 };
        meter.Show(1);
        return meter;
    }
}
