/*
 * Registers with the catalog what the profile feature brings: its modals, the handler of the
 * server's answer, the avatar as a reward and the reset of remembered profiles.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>What players tell of themselves, and what others see of it.</summary>
internal sealed class ProfileContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<ProfileBottomSheet>(ModalNames.ProfileBottomSheet);
        catalog.Modal<InputModal>(ModalNames.InputModal);
        catalog.Modal<ChooseCountryModal>(ModalNames.SelectCountryModal);
        catalog.Modal<SelectAvatarModal>(ModalNames.SelectAvatarModal);
        catalog.Profile(static () => ProfileManager.I);
        // ProfileManager remembers the profile and then raises ProfileFetched, for which the open
        // sheet and the faces in lists wait.
        catalog.UserMessage<GetProfileAck>(UserPayloadURI.GetProfile, static answer => ProfileManager.I.OnProfile(answer));
        // A reward may come without an avatar id. Use is then not possible, which is why its
        // action can take the id unchecked, and Take adds nothing.
        catalog.Reward(GameRewardType.Avatar, new RewardKind("AVATAR", static reward => new Avatar { Face = reward.avatarId })
        {
            News = "NEW_AVATAR_UNLOCKED",
            Use = new("USE_AVATAR", static reward => UserManager.I.SetAndUpdateAvatar(reward.avatarId!), "AVATAR_EQUIPPED") { IsPossible = static reward => reward.avatarId != null },
            Take = static (user, reward) =>
            {
                if (reward.avatarId is { } avatar)
                    user.AddUnlockedAvatars(avatar);
            },
        });
        // The record itself is not read; its coming is the sign to forget all profiles, so none
        // outlives the sign-in it was fetched under.
        catalog.UserRecord("Profile", order: 0, static _ => ProfileManager.I.Reload());
    }
}
