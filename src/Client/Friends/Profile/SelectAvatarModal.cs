/*
 * Lets the player try pictures in a large preview before he keeps one. Initialize reads the
 * player's record and the avatar config, fills the grid and marks the picture in use. A click on a
 * choice runs Mark, which changes only the preview, the check marks and tempAvatarID. Save, on the
 * confirm button, hands tempAvatarID to UserManager and closes, so a modal closed in another way
 * changes nothing.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>The pictures that the player can be seen with.</summary>
public sealed class SelectAvatarModal : BaseModal
{
    private const float ButtonSize = 104;

    private readonly Avatar userProfile = new() { Size = new(148) };
    /// <summary>
    /// Four pictures of 104 and the three gaps of 16 between them make a width of 464, so the
    /// columns fit exactly.
    /// </summary>
    private readonly Grid content = new() { Columns = 4, Gap = 16, Width = 4 * ButtonSize + 3 * 16 };
    private readonly Button confirmButton = new("OKAY") { Name = "Confirm", Height = 68, MinWidth = 280 };
    private string selectedAvatarID = "", tempAvatarID = "";

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("CHOOSE_AVATAR") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                new Row { Justify = Align.Center, Padding = (0, 8), Children = { userProfile } },
                new Row { Justify = Align.Center, Children = { content } },
                // The pictures must not jump when the button comes.
                new DialogButtons { MinHeight = 84, Children = { confirmButton } },
            },
        });
        confirmButton.Clicked += Save;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var user = UserManager.I.userData!;
        selectedAvatarID = user.GetAvatarID();
        content.Children.Clear();
        var everybodys = ConfigManager.I.GetConfig<AvatarConfig>().defaultAvatars ?? [];
        string[] ownPhoto = string.IsNullOrEmpty(user.fbid) ? [] : [user.fbid]; // a member's id stands for the picture in the network
        userProfile.Player = user.name ?? "";
        // Union keeps the first place of an id and drops its repeats. With defaults a, b, c, the
        // photo p and unlocked b, x, the grid shows a, p, b, x, c.
        foreach (var id in everybodys.Keys.Take(1).Union(ownPhoto).Union(user.unlockedAvatars.Keys).Union(everybodys.Keys))
            content.Children.Add(new AvatarChoice(id, user.name ?? "", () => Mark(id)));
        // Comes after the loop, because Mark looks for the buttons in the grid.
        Mark(selectedAvatarID);
    }

    private void Mark(string id)
    {
        tempAvatarID = id;
        userProfile.SetAvatar(id, null);
        // Going back to the picture in use takes the button away again, as there is nothing to
        // save.
        confirmButton.Active = id != selectedAvatarID;
        foreach (var button in content.FindAll<AvatarChoice>())
            button.IsChosen = button.Name == id;
    }

    private void Save()
    {
        UserManager.I.SetAndUpdateAvatar(tempAvatarID);
        CloseModal();
    }

    private sealed class AvatarChoice : AvatarButton
    {
        private readonly Avatar picture;
        private readonly Sprite checkMark = new(Icons.CheckCircle) { Size = new(32), Tint = Palette.Brass300, Bottom = -4, End = -4 };

        public AvatarChoice(string id, string player, Action clicked) : this(new Avatar { Size = new(ButtonSize), Player = player }, clicked)
        {
            Name = id;
            picture.SetAvatar(id, null);
        }

        /// <summary>
        /// Takes the Avatar as a parameter so that the base class and the field hold the same one;
        /// the public constructor has to create it before any body runs.
        /// </summary>
        private AvatarChoice(Avatar picture, Action clicked) : base(picture, clicked)
        {
            this.picture = picture;
            Children.Add(checkMark);
        }

        public bool IsChosen
        {
            set
            {
                checkMark.Active = value;
                picture.Rim = value ? AvatarRim.Brass : AvatarRim.Plain;
            }
        }
    }
}
