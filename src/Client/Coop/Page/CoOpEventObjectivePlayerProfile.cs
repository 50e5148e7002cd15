/*
 * Shows one builder of a tower as a column of avatar, name and points, which Show refills whenever
 * the tower's data is to be seen. The constructor settles the side by choosing the rim, and Show
 * later reads that rim again to decide whether the bell may appear. Show also keeps the objective,
 * so that a press on the bell is meant for the tower last shown.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Coop;

/// <summary>One of the two who build a tower, and how much of it this one has built. A partner who does too little can be reminded.</summary>
internal sealed class CoOpEventObjectivePlayerProfile : Column
{
    private readonly ProfileHolder profileHolder = new(112) { HasLevel = false, HasFrame = false };
    private readonly Locale playerName = new() { Style = (Styles.Label with { Size = 21 }).OnPicture(), Align = Align.Center, MaxLines = 1, Ellipsis = true };
    private readonly Label contributionText = new() { Style = Styles.Heading.OnPicture() };
    private readonly IconButton poke = new(Icons.Bell) { Name = "Remind", Size = new Vector2(48), End = -16, Bottom = -8, Active = false };
    private readonly AvatarRim rim;
    private ObjectiveDetail? objective;

    /// <param name="isPartner">Has the other colour, and the bell.</param>
    public CoOpEventObjectivePlayerProfile(bool isPartner)
    {
        rim = isPartner ? AvatarRim.Night : AvatarRim.Ivory;
        (Width, Gap, Align) = (156, 6, Align.Center);
        poke.Clicked += OnPokeClick;
        KeyTip.AddTo(poke, "BB_REMIND");
        Children.Add(
        [
            new Node { Size = new Vector2(112), Children = { profileHolder, poke } },
            playerName,
            new Row { Gap = 6, Children = { new Sprite(isPartner ? "events/tower/night" : "events/tower/ivory") { Size = new Vector2(34, 27) }, contributionText } },
        ]);
    }

    public void Show(PlayerMiniInfo player, ObjectiveDetail shown)
    {
        objective = shown;
        profileHolder.Initialise(player);
        profileHolder.Rim = rim;
        playerName.Text = player.name ?? "";
        contributionText.Text = shown.GetContributionOfPlayer(player.gameCode).ToString("N0", CultureInfo.CurrentCulture);
        // Without an event manager the left side of the comparison is null, which isn't true, so
        // the bell stays hidden. The player's own profile has the ivory rim and stops at the first
        // test.
        poke.Active = rim == AvatarRim.Night && CoOpEventManager.Own?.IsPokeApplicable(shown) == true;
    }

    private void OnPokeClick()
    {
        if (objective == null || CoOpEventManager.Own is not { } coop)
            return;
        coop.Poke(objective);
        // If the tower can still be poked after the call, the reminder hasn't counted: the bell
        // stays for another try and no message claims success.
        if (coop.IsPokeApplicable(objective))
            return;
        poke.Active = false;
        ModalManager.I.OpenFloatMessage("BB_REMINDED");
    }
}
