/*
 * Checks the first arena of the ZidaVuva street, once as its tables stand and once after they have
 * been damaged. Both tests load the client's own catalog into a StageDriver, set a user by hand
 * and read the arena from the shared ConfigManager. The first looks at the data, the second opens
 * the modal and looks at its buttons.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Modes.ZidaVuva;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Modes;

public sealed class CityPlayerTests
{
    [Fact]
    public void EveryPlayerOfTheCityHasAFaceAStakeAndANameInTheUsersLanguage()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        LocaleManager.I.UpdateCurrLang("de");
        var table = ConfigManager.I.GetConfig<ZidaVuvaConfig>();
        var arena = table.GetArenaConfig(1)!;
        Assert.Equal(arena.Bots!.Count, arena.betConfig!.GetBetOptions().Count);
        foreach (var (id, bot) in arena.Bots)
        {
            // Keys count from 1 and BotIndex from 0, so player 3 has index 2 and the key AN1_B3.
            Assert.Equal((id - 1, $"AN1_B{id}"), (bot.BotIndex, bot.Key));
            Assert.NotNull(Pictures.Find(Addresses.GetAvatarAddress(bot.AvatarID)));
            UserManager.I.OnMessage(new GetProfileAckMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.GetProfile, Payload = new() { profile = new() { gameCode = bot.Key, name = bot.Name } } });
        }
        Assert.Equal(["Bäcker", "Gärtner", "Laternenanzünder", "Uhrmacher", "Kapitän", "Bibliothekar"],
            arena.Bots.Values.Select(static bot => ProfileManager.I.GetProfile(bot.Key, null)!.name!));
    }

    [Fact]
    public void WhateverTheTablesLackTheRestOfTheStreetCanBePlayed()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 1000 });
        var table = ConfigManager.I.GetConfig<ZidaVuvaConfig>();
        // Player 2 goes, and so does the stake at index 5, which belongs to player 6.
        table.ArenaConfig![1].Bots![2] = null!;
        table.ArenaConfig[1].betConfig!.betOptions!.RemoveAt(5);
        ConfigManager.I.UpdateConfig(new ZidaVuvaCharacterConfig { Characteristics = [] });
        ModalManager.I.OpenModal(ModalNames.ZidaVuvaModal);
        driver.Run(1);
        var city = driver.Stage.Root.Find<ZidaVuvaModal>()!;
        // Player 2 has no button, while player 6 keeps one that invites no click because his stake
        // is gone.
        Assert.Equal([("AN1_B1", true), ("AN1_B3", true), ("AN1_B4", true), ("AN1_B5", true), ("AN1_B6", false)],
            city.FindAll<Button>().Where(static button => button.Name == "Play").Select(static button => (button.Parent!.Name!, button.InvitesClick)));
        // A window must still bear a click without a problem, though no characteristics are left.
        driver.Click(city.FindAll<Pressable>().First(static window => window.Name == "Window"));
        driver.Run(1);
        Assert.Empty(driver.Problems);
    }
}
