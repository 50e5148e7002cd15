/*
 * Checks how chat text is handled, first as bare strings passed to OthersWords.Tame, then as lines
 * in the chat window sample, and last as messages sent through a TestRoom into a running game.
 * That last test follows the whole path: the room sends, the driver lets time pass, and the result
 * is read from GameManager.I.ChatLines and the labels on the stage. The managers and GamePrefs are
 * shared state, so a block or a mute is undone before the next case.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

public class ChatTests
{
    /// <summary>
    /// Line breaks become spaces, with \r\n counted as one, so \n\r\n gives two. Of seven accents
    /// on one letter four stay, while pointed Hebrew, Bengali conjuncts and joined emoji pass
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData("a\n\r\nb", "a  b")]
    [InlineData("e\u0301\u0301\u0301\u0301\u0301\u0301\u0301!", "e\u0301\u0301\u0301\u0301!")]
    [InlineData("שָׁלוֹם ক্ষ্ণ্য 👩🏽‍🚀", "שָׁלוֹם ক্ষ্ণ্য 👩🏽‍🚀")]
    public void NobodysWordsCoverThoseOfOthers(string written, string shown) => Assert.Equal(shown, OthersWords.Tame(written));

    /// <summary>The user's own are at the left, whichever form the talk has.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(690)]
    public void LinesStandAtTheSideOfWhoeverHasSaidThem(float side)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly), side: side);
        driver.Add(driver.Stage.Catalog.Find<Sample>("chat/window")!());
        driver.Run(2);
        Assert.True(Find("Well, then").WorldPosition.X < Find("Hello! I have").WorldPosition.X);

        Label Find(string beginning) => driver.Stage.Root.FindAll<Label>().Single(label => label.IsActive && label.Text.StartsWith(beginning, StringComparison.Ordinal));
    }

    /// <summary>Another client may send what this one would not let its user write.</summary>
    [Fact]
    public void WhatOthersWriteIsCutAndShownAsItStandsAndBlockedPlayersAreNotHeard()
    {
        using var driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly));
        var user = UserManager.I.userData = new UserData();
        var room = new TestRoom(driver.Stage, 1);
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        Assert.True(driver.RunUntil(() => GameManager.I.gameState == GameState.Active));
        var opponent = GameManager.I.gameData!.GetOpponentPlayer()!;
        opponent.gameCode = "OTHER";

        Hear($"<color=#FF0000>\n{new string('x', 500)}");
        // What is expected is the sent text with its line break turned into a space, then cut to
        // ChatLimit characters. The tag counts towards that length and must be shown as plain
        // characters.
        var shown = $"<color=#FF0000> {new string('x', 500)}"[..GameManager.ChatLimit];
        Assert.Contains(driver.Stage.Root.FindAll<Label>(), label => label.IsActive && label.ShownText == shown);

        user.blockedUsers.Add("OTHER");
        Hear("blocked");
        // Emptied so that the next message can be kept out by the preference alone.
        user.blockedUsers.Clear();
        GamePrefs.SetInt(Prefs.ChatBlock + "OTHER", 1);
        Hear("muted");
        Assert.Equal(shown, Assert.Single(GameManager.I.ChatLines).Message);

        GamePrefs.DeleteKey(Prefs.ChatBlock + "OTHER");
        GamePrefs.SetBool(Prefs.GameChatOption, false);
        Hear("not now");
        Assert.DoesNotContain(driver.Stage.Root.FindAll<Label>(), static label => label.IsActive && label.ShownText == "not now");
        driver.AssertNoErrors();

        void Hear(string text)
        {
            room.Send(GamePayloadURI.ChatMessage, new ChatMessage { Payload = new() { activeIndex = opponent.index, message = text } });
            driver.Run(.5);
        }
    }
}
