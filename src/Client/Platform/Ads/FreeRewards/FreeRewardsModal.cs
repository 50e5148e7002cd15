/*
 * Shows a short hint about the reward box, with one button that leads to it; nothing is claimed or
 * counted here, since the lobby check that queues this modal does the counting.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>Points to the reward box.</summary>
public sealed class FreeRewardsModal : BaseModal
{
    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Sprite("vip/icon/box") { Size = new Vector2(150) },
            new Locale("FREE_REWARDS") { Style = Styles.Title, Align = Align.Center, Balances = true },
            new Locale("REWARD_BOX_HINT") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { new Button("REWARD_BOX", OnClickRewardBoxCTA) { Name = "RewardBox", Height = 68, MinWidth = 280, Glows = true } } },
        },
    });

    private void OnClickRewardBoxCTA()
    {
        // This modal goes first, so that the reward box does not open on top of it.
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.RewardBoxModal);
    }
}
