/*
 * Sends a development server the requests that testers need, each from a button of its own. Build
 * lays out the fields and buttons, and the handlers read the fields at the moment of the click.
 * Nothing here waits for an answer: a message from Tell says that a request was sent, not what the
 * server made of it.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Debugging;

/// <summary>What a development server does for testers at once: more VIP rooms, another day, and proof that it withstands a flood.</summary>
internal sealed class ServerWishes : Column
{
    /// <summary>
    /// The button's title and the loop in SendBurst share this number, so they stay in step.
    /// </summary>
    private const int Burst = 5;

    private readonly EntryRow openRooms = new("VIP rooms to open"), liveRooms = new("VIP games to begin");
    private readonly EntryRow announcement = new("Announcement");

    protected override void Build()
    {
        Gap = 12;
        Align = Align.Stretch;
        Children.Add(openRooms);
        Children.Add(liveRooms);
        Children.Add(Wish("Add VIP rooms", AddRooms));
        Children.Add(announcement);
        Children.Add(Wish("Announce it to everybody", Announce));
        Children.Add(Wish("Begin the next day of daily rewards", ExpireAndUpdateDLD));
        Children.Add(Wish("Let the running offer end", static () => PayloadSender.Send(UserPayloadURI.TestExpireOffer, new EmptyRequest())));
        Children.Add(Wish($"Send {Burst} messages at once", SendBurst));
    }

    private static Button Wish(string title, Action clicked) => new(title, clicked) { Name = title, Kind = ButtonKind.Second, Height = 56 };

    private void AddRooms()
    {
        var (open, live) = (openRooms.Number, liveRooms.Number);
        // Number is 0 for an empty field and -1 for text that is no number. So "2" and an empty
        // field ask for two open rooms, while two empty fields or an "x" in one are refused.
        if (open < 0 || live < 0 || open + live == 0)
        {
            Tell("Wrong Input");
            return;
        }
        PayloadSender.Send(VipPayloadURI.CustomVipRoomCreation, new CustomVipRoomCreationMessage { Payload = new() { OpenRooms = open, LiveRooms = live } }, RouterHeader.VipGame);
        Tell(string.Create(CultureInfo.InvariantCulture, $"Request sent for {open} Open rooms, {live} Live rooms"));
    }

    /// <summary>
    /// This message carries its own router header and does not go through PayloadSender. Only its
    /// text comes from the tester.
    /// </summary>
    private void Announce() => Network.SendMessageToRouter(new AnnouncementDataMessage
    {
        RouterHeader = RouterHeader.Announcement,
        Payload = new() { Title = "Announcement", Message = announcement.Text, ButtonText = "OKAY", CanClose = true },
    });

    /// <summary>A new player's first day has only just begun.</summary>
    private static void ExpireAndUpdateDLD()
    {
        // The pattern fails for missing user data as well as for a new player, so nothing is sent
        // in either case.
        if (UserManager.I.userData is not { newlyCreated: false })
            return;
        // The day must be ended before the news is asked for, or the answer could still describe
        // the old one.
        PayloadSender.Send(UserPayloadURI.ExpireDailyLogin, new EmptyRequest());
        // The answer tells of the new day, unless it is lost with the line.
        UserManager.I.AskForNews(UserPayloadURI.GetDailyLoginData, static () => PayloadSender.Send(UserPayloadURI.GetDailyLoginData));
    }

    private static void SendBurst()
    {
        for (var i = 0; i < Burst; i++)
        {
            // Each request goes out without waiting for the answer to the one before, which is
            // what makes it a burst.
            PayloadSender.RequestLobbyInfoGet();
            Core.Debug.Log($"Sent: {RouterHeader.User} {UserPayloadURI.LobbyInfoGetReq}");
        }
    }

    private static void Tell(string message) => ModalManager.I.OpenFloatMessage(message);
}
