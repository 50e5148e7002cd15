using System.Text.Json.Serialization;

namespace Ruzizezare.Server.Vip;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(MembershipRecord))]
[JsonSerializable(typeof(VipWeekRecord))]
[JsonSerializable(typeof(PersonalContact.ContactWish))]
internal sealed partial class VipRecords : JsonSerializerContext;
