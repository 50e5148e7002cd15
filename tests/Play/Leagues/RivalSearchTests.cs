/*
 * Breaks the line just after the player has chosen his side in a rival race, and checks that he
 * still comes to race. The pages are worked as a player would work them, while the cable takes the
 * connection away and gives it back. Nothing is pressed again in between: client and server must
 * find the race by themselves.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class RivalSearchTests
{
    /// <summary>Whether the question got there or not: the race is there when the line is.</summary>
    [Fact]
    public async Task ALineThatBreaksDuringTheSearchCostsNoRace()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.ZeduRovodi] = 1 } }],
        });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Ask(static () =>
        {
            Stage.Current.Scenes.Load("HomeScene");
            PayloadSender.RequestLobbyInfoGet();
            return true;
        });
        player.WaitFor(static () => ZeduRovodiManager.Own!.IsEventActive, "for the event");
        player.Ask(() =>
        {
            ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
            return true;
        });
        player.Click<Pressable>(static button => button.Find<Locale>()?.LocaleTag == "RIVAL_CAT", "the cat");
        player.ClickButton("RIVAL_FOR_CAT");
        // The line is marked broken before it is cut, and mended only when the client has noticed.
        // Otherwise it might be back before anything was lost.
        cable.IsBroken = true;
        cable.Cut();
        player.WaitFor(static () => !Network.IsConnected, "for the line to break");
        cable.IsBroken = false;
        player.WaitFor(static () => ZeduRovodiManager.Own!.GetRRCurrentStatus() == ZeduRovodiStatus.Playing, "for the race");
        player.ClickButton("PLAY_AND_COLLECT");
        Assert.Empty(player.Problems);
    }
}
