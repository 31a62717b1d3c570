namespace Core.Platform.SDK;

public enum Method { GET = 1, POST, PUT, DELETE }
