using System.Text.Json.Serialization;

namespace Ruzizezare.Server.Users;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Profile))]
[JsonSerializable(typeof(LessonRecord))]
[JsonSerializable(typeof(Complaints.Record))]
internal sealed partial class UserRecords : JsonSerializerContext;
