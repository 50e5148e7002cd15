/*
 * Plays short scenes at a sample board and compares the names of the clips that the driver has
 * heard. The board, the game and the drags come from AtTheBoard. Sounds pile up in driver.Heard,
 * so most tests clear it once the scene is set and then let time run until the sounds in question
 * are due.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>What is heard at the board, and when.</summary>
public sealed class TableSoundTests : AtTheBoard
{
    [Fact]
    public void AHitIsHeardWhereItHappensAndBothCheckersWhereTheyLand()
    {
        // The opponent counts from the other end, so his 5 is this side's 20 (25 - 5). The 4 takes
        // the checker from 24 to 20 and hits his only one there.
        Open([24, 13], [5], [4, 1]);
        driver.Heard.Clear();
        Drag(from: 24, to: 20);
        driver.Run(2);
        Assert.Equal([AudioClipNames.tokenKill, AudioClipNames.tokenPlace1, AudioClipNames.tokenPlace], driver.Heard.Where(static sound => sound.StartsWith("token", StringComparison.Ordinal)));
    }

    [Fact]
    public void AMoveTakenBackSoundsAsItDid()
    {
        Open([24, 13], [5], [4, 1]);
        Drag(from: 24, to: 20);
        Drag(from: 13, to: 12);
        driver.Heard.Clear();
        // Each press takes back one move. The second that runs after it lets the checker land and
        // be heard before the next press.
        for (var i = 0; i < 2; i++)
        {
            driver.Click(board.actions.redoButton);
            driver.Run(1);
        }
        Assert.Equal([AudioClipNames.tokenPlace2, AudioClipNames.tokenPlace1], driver.Heard.Where(static sound => sound.StartsWith("token", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("18", true)]
    [InlineData("1", false)]
    public void PremiumDiceCelebrateADouble(string dice, bool isPremium)
    {
        // Only dice 18 have an animation and a sound here, so dice 1 must stay silent at the same
        // double.
        ConfigManager.I.UpdateConfig(new DiceConfig { specials = new() { ["18"] = new() { InGameProfileAnimAsset = "sparks", InGameProfileAnimSoundAsset = "dice_sparks" } } });
        driver.Stage.Scenes.Load("GameScene");
        driver.Run(1);
        SampleBoard.Make([24, 13], [5], [4, 4], board: driver.Stage.Root.Find<GameBoard>());
        Game.GetPlayer(0)!.diceID = dice;
        EventManager.I.TriggerEvent(EventType.TriggerProfileGameAnimation, 0);
        driver.Run(.1);
        Assert.Equal(isPremium, driver.Heard.Contains("dice_sparks"));
    }

    /// <summary>Who does not answer loses the game. Who waits for the answer only hears that he asked.</summary>
    [Theory]
    [InlineData(false, false, 5)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void AnOfferedDoubleIsHeardAndSoAreTheLastSecondsToAnswer(bool isOwn, bool isWatched, int ticks)
    {
        Open([24, 13], [5], [4, 1]);
        driver.Heard.Clear();
        (Game.doubleOfferTime, Game.doubleOfferTimeLeft) = (15, 15);
        ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData { offered = isOwn, isSpectator = isWatched });
        // After 9 of the 15 seconds 6 are left, and only the offer has been heard. The next 7 run
        // past the end, so all 5 ticks have to fall within them.
        driver.Run(9);
        Assert.Equal([AudioClipNames.doublingDice], driver.Heard);
        driver.Run(7);
        Assert.Equal(ticks, driver.Heard.Count(static sound => sound == AudioClipNames.lastSec));
    }

    /// <summary>A server may give the user either seat. Two people at one machine are told apart by theirs.</summary>
    [Theory]
    [InlineData(0, AudioClipNames.myTurn)]
    [InlineData(1, AudioClipNames.myTurn)]
    public void TheUsersOwnTurnSoundsLikeIt(int seat, string sound)
    {
        Open([24, 13], [24], [4, 1], seat);
        // The clip is the same for seat 0 and seat 1: it depends on whose seat it is, not on its
        // number.
        Assert.Contains(sound, driver.Heard);
        Assert.DoesNotContain(AudioClipNames.oppTurn, driver.Heard);
    }
}
